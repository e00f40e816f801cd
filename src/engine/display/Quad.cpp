#include "Quad.h"

#include "Painter.h"

void Quad::draw(Painter& painter) { painter.quad(bounds(), colors, alphas); }
