#pragma once
#include "Clip.h"
#include "Image.h"
#include "NineSlice.h"
#include "TiledImage.h"
#include "layout/LayoutTextField.h"

// What layout packs are built of.
using LayoutSprite = Container;
using LayoutImage = Image;
using LayoutClip = Clip;
using Scale9Image = NineSlice;
using ShapeImage = TiledImage;
