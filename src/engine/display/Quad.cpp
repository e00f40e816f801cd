/*
 * Hands the rectangle to the painter with its four corner colours and alphas.
 */
#include "display/Quad.h"

#include "display/Painter.h"

void Quad::draw(Painter& painter) const { painter.quad(bounds(), colors, alphas); }
