#pragma once
// The nodes that layout packs are built of.
#include "display/Clip.h"
#include "display/Image.h"
#include "display/NineSlice.h"
#include "display/TiledImage.h"
#include "layout/LayoutTextField.h"
