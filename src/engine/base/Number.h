#pragma once
#include <string>
#include <string_view>

// Numbers as the servers count them.
namespace number {
int toInt(std::string_view text);      // decimal, cut toward zero; what is no number is 0
double toReal(std::string_view text);  // empty is 0, what is no number is NaN
std::string toText(double value);      // the shortest decimal text that reads back as the same number
int wrapToInt(double value);           // cut toward zero, then modulo 2^32
double floorHundredths(double value);
int roundHalfUp(double value);
}  // namespace number
