#include "standin/Answers.h"

namespace {
constexpr int freeLines = 20;

const Answers answers{
    // Free lines of the day, and those that are left.
    {3402,
     [](const Value&, Account&) {
       return Value::list({freeLines, freeLines});
     }},
};
}  // namespace
