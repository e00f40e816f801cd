#pragma once
#include "display/Clip.h"
#include "display/Image.h"
#include "display/NineSlice.h"
#include "display/TiledImage.h"
#include "layout/LayoutTextField.h"

// What layout packs are built of.
using LayoutSprite = Container;
using LayoutImage = Image;
using LayoutClip = Clip;
using Scale9Image = NineSlice;
using ShapeImage = TiledImage;
