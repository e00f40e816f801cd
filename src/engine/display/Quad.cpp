#include "display/Quad.h"

#include "display/Painter.h"

void Quad::draw(Painter& painter) { painter.quad(bounds(), colors, alphas); }
