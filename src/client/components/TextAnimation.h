#pragma once
#include "display/TextField.h"

// Counts the number in a text up or down to a new one. A count that runs under the same name goes on instead; with its
// text gone it ends.
struct TextAnimation {
  static void start(const std::string& unique, TextField& field, int value, const std::string& sign = "",
                    int cell = 0);  // `cell`: a fixed step a frame; 0 slows down towards the end
};
