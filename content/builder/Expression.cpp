/*
 * Works out the expressions in template texts. fill() finds the braces and passes what is between
 * them to evaluate(), which runs a recursive descent parser. The parser has a method for each
 * level of precedence, from choice() down to primary(), and computes while it reads, all of them
 * moving the one position at_ forward. Values are texts throughout and become numbers only where
 * an operator or function needs them. Since no operand is skipped, an unknown name throws even in
 * a branch that isn't chosen.
 */
#include "builder/Expression.h"

#include <array>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <stdexcept>
#include <vector>

#include "builder/Disk.h"
#include "builder/Palette.h"

namespace {

bool asNumber(const std::string& text, double& number) {
  if (text.empty()) return false;
  char* end = nullptr;
  number = std::strtod(text.c_str(), &end);
  // The whole text must be used up, so "12px" is no number. The test for a letter keeps out "inf"
  // and "nan", which strtod would accept.
  return *end == 0 && text[0] != '#' && !std::isalpha(static_cast<unsigned char>(text[0]));
}

double toNumber(const std::string& text) {
  double number = 0;
  if (!asNumber(text, number)) throw std::runtime_error("'" + text + "' is no number");
  return number;
}

std::string toText(double number) {
  char text[40];
  // Three decimals are kept: 2.500 becomes 2.5, and 100.000 becomes 100, as the point stops the
  // loop before the zeros of the whole part. Each operation rounds this way, so 1 / 3 * 3 gives
  // 0.999.
  std::snprintf(text, sizeof text, "%.3f", number);
  std::string result = text;
  while (result.back() == '0') result.pop_back();
  if (result.back() == '.') result.pop_back();
  return result == "-0" ? "0" : result;
}

class Parser {
 public:
  Parser(std::string_view text, const Variables& variables) : text_(text), variables_(variables) {}

  std::string parse() {
    std::string result = choice();
    if (peek()) throw std::runtime_error("'" + std::string(text_.substr(at_)) + "' is left over");
    return result;
  }

 private:
  char peek() {
    while (at_ < text_.size() && std::isspace(static_cast<unsigned char>(text_[at_]))) ++at_;
    return at_ < text_.size() ? text_[at_] : 0;
  }
  bool take(std::string_view sign) {
    peek();
    if (text_.substr(at_, sign.size()) != sign) return false;
    bool word = std::isalpha(static_cast<unsigned char>(sign[0]));
    // A word counts only as a whole, so "or" isn't taken from the start of "order".
    if (word && at_ + sign.size() < text_.size() && isName(text_[at_ + sign.size()])) return false;
    at_ += sign.size();
    return true;
  }
  void need(std::string_view sign) {
    if (!take(sign)) throw std::runtime_error("'" + std::string(sign) + "' is missing");
  }
  static bool isName(char letter) { return std::isalnum(static_cast<unsigned char>(letter)) || letter == '_'; }

  std::string choice() {
    std::string condition = either();
    if (!take("?")) return condition;
    // Both branches are parsed whatever the condition says, because at_ has to get past them.
    std::string yes = choice();
    need(":");
    std::string no = choice();
    return isTrue(condition) ? yes : no;
  }
  std::string either() {
    std::string left = both();
    while (take("or")) {
      std::string right = both();
      // The result is the deciding operand, not 1 or 0: '' or 'red' gives red.
      left = isTrue(left) ? left : right;
    }
    return left;
  }
  std::string both() {
    std::string left = comparison();
    while (take("and")) {
      std::string right = comparison();
      // Here too an operand is handed on: 'a' and 'b' gives b, while 0 and 'b' gives 0.
      left = isTrue(left) ? right : left;
    }
    return left;
  }
  std::string comparison() {
    std::string left = sum();
    // The longer signs come first, or "<=" would be taken as "<" with "=" left behind. Only one
    // comparison is read, so chaining needs brackets.
    for (std::string_view sign : {"==", "!=", "<=", ">=", "<", ">"}) {
      if (!take(sign)) continue;
      std::string right = sum();
      double a = 0, b = 0;
      // Two numbers compare by value, so 9 < 10; otherwise the texts compare letter by letter, and
      // 'a10' comes before 'a9'.
      bool numbers = asNumber(left, a) && asNumber(right, b);
      int order = numbers ? (a < b ? -1 : a > b) : left.compare(right);
      bool holds = sign == "=="   ? order == 0
                   : sign == "!=" ? order != 0
                   : sign == "<=" ? order <= 0
                   : sign == ">=" ? order >= 0
                   : sign == "<"  ? order < 0
                                  : order > 0;
      return holds ? "1" : "0";
    }
    return left;
  }
  std::string sum() {
    std::string left = product();
    for (;;) {
      if (take("+")) {
        std::string right = product();
        double a = 0, b = 0;
        // Two numbers are added, anything else is joined: 2 + 3 gives 5, 'a' + 3 gives a3. Quotes
        // make no difference, so '2' + 3 is 5 as well.
        left = asNumber(left, a) && asNumber(right, b) ? toText(a + b) : left + right;
      } else if (take("-")) {
        left = toText(toNumber(left) - toNumber(product()));
      } else {
        return left;
      }
    }
  }
  std::string product() {
    std::string left = unary();
    for (;;) {
      if (take("*")) {
        left = toText(toNumber(left) * toNumber(unary()));
      } else if (take("/")) {
        left = toText(toNumber(left) / toNumber(unary()));
      } else if (take("%")) {
        double a = toNumber(left), b = toNumber(unary());
        // The result takes the sign of the divisor: -1 % 5 is -1 - 5 * -1 = 4.
        left = toText(a - b * std::floor(a / b));
      } else {
        return left;
      }
    }
  }
  std::string unary() {
    if (take("-")) return toText(-toNumber(unary()));
    // This binds tighter than a comparison: not a == b means (not a) == b.
    if (take("not")) return isTrue(unary()) ? "0" : "1";
    return primary();
  }
  std::string primary() {
    // peek() moves at_ past spaces, so it has to run before start is noted.
    char next = peek();
    size_t start = at_;
    if (take("(")) {
      std::string inner = choice();
      need(")");
      return inner;
    }
    if (take("'")) {
      size_t end = text_.find('\'', at_);
      // A quoted text ends at the next quote; there is no way to escape one.
      if (end == std::string_view::npos) throw std::runtime_error("a ' is missing");
      std::string result(text_.substr(at_, end - at_));
      at_ = end + 1;
      return result;
    }
    if (std::isdigit(static_cast<unsigned char>(next)) || next == '.') {
      while (at_ < text_.size() && (std::isdigit(static_cast<unsigned char>(text_[at_])) || text_[at_] == '.')) ++at_;
      return std::string(text_.substr(start, at_ - start));
    }
    while (at_ < text_.size() && isName(text_[at_])) ++at_;
    if (at_ == start) throw std::runtime_error("something is missing in '" + std::string(text_) + "'");
    std::string_view name = text_.substr(start, at_ - start);
    // A name followed by a bracket is a function, even if a variable has the same name.
    if (take("(")) {
      std::vector<std::string> arguments;
      if (!take(")")) {
        do arguments.push_back(choice());
        while (take(","));
        need(")");
      }
      return call(name, arguments);
    }
    auto found = variables_.find(name);
    if (found == variables_.end()) throw std::runtime_error("unknown name '" + std::string(name) + "'");
    return found->second;
  }

  static std::string call(std::string_view name, const std::vector<std::string>& arguments) {
    auto text = [&](size_t index) {
      if (index >= arguments.size()) throw std::runtime_error(std::string(name) + " needs more arguments");
      return arguments[index];
    };
    auto real = [&](size_t index) { return toNumber(text(index)); };
    if (name == "round") return toText(std::round(real(0)));
    if (name == "floor") return toText(std::floor(real(0)));
    if (name == "abs") return toText(std::abs(real(0)));
    if (name == "min") return toText(std::min(real(0), real(1)));
    if (name == "max") return toText(std::max(real(0), real(1)));
    // Angles are in degrees: sin(90) gives 1.
    if (name == "sin") return toText(std::sin(real(0) * M_PI / 180));
    if (name == "cos") return toText(std::cos(real(0) * M_PI / 180));
    if (name == "paint") return palette::hex(text(0));
    if (name == "mix") return palette::mix(text(0), text(1), real(2));
    if (name == "lighter") return palette::light(text(0), real(1));
    if (name == "darker") return palette::light(text(0), -real(1));
    // The last 12 of the 16 hex digits make a number, and its remainder lies from 0 to sides - 1.
    if (name == "dice")
      return toText(double(std::stoull(disk::hash(text(0)).substr(4), nullptr, 16) % uint64_t(real(1))));
    // If the second text doesn't occur, find() gives npos and the whole first text is returned.
    if (name == "before") return text(0).substr(0, text(0).find(text(1)));
    // Argument 0 is the number itself, hence the 1: pick(1, 'a', 'b') reads argument 2, which is
    // b. A number beyond the choices throws in text().
    if (name == "pick") return text(1 + static_cast<size_t>(real(0)));  // pick(0, 'first', 'second', …)
    throw std::runtime_error("unknown function '" + std::string(name) + "'");
  }

  std::string_view text_;
  const Variables& variables_;
  size_t at_ = 0;
};

}  // namespace

std::string evaluate(std::string_view expression, const Variables& variables) {
  return Parser(expression, variables).parse();
}

std::string fill(std::string_view text, const Variables& variables) {
  std::string result;
  for (;;) {
    size_t open = text.find('{');
    result += text.substr(0, open);
    if (open == std::string_view::npos) return result;
    // The first closing brace ends the expression, even one inside quotes.
    size_t close = text.find('}', open);
    if (close == std::string_view::npos) throw std::runtime_error("a } is missing in '" + std::string(text) + "'");
    // The result isn't searched for braces again, so a value containing some is copied as it is.
    result += evaluate(text.substr(open + 1, close - open - 1), variables);
    text.remove_prefix(close + 1);
  }
}

// Computed zeros match because toText() writes them as "0".
bool isTrue(std::string_view result) { return !result.empty() && result != "0" && result != "false"; }
