#pragma once
#include <map>
#include <string>
#include <string_view>

// Names and their texts, as a template sees them.
using Variables = std::map<std::string, std::string, std::less<>>;

// Small sums inside of templates: numbers, 'texts', names, + - * / %, comparisons, and, or, not, a ? b : c and the
// functions round floor abs min max sin cos, paint (a colour's "#rrggbb") mix lighter darker, pick(number, 'first',
// 'second', …), before('BRA_flag', '_') and dice('any text', sides), which is the same number from 0 on for the same
// text.
std::string evaluate(std::string_view expression, const Variables& variables);

// The text with each {expression} replaced by its result.
std::string fill(std::string_view text, const Variables& variables);

bool isTrue(std::string_view result);  // neither empty, "0" nor "false"
