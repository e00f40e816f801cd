/*
 * Checks that an exception in a guarded call is reported with its type and the function that threw
 * it.
 */
#include <gmock/gmock.h>

#include "base/Errors.h"

void lookBeyondTheEnd() { throw std::out_of_range("beyond"); }

TEST(Errors, TheStackNamesWhereItWasThrown) {
  // Reading the pointer from a volatile keeps the call real, so the function has a stack frame to
  // be named by.
  void (*volatile notInlined)() = lookBeyondTheEnd;
  ErrorReport report;
  onError([&](const ErrorReport& reported) { report = reported; });
  guarded("test", notInlined);
  onError(nullptr);
  EXPECT_EQ(report.name, "std::out_of_range");
  EXPECT_THAT(report.stack, testing::StartsWith("lookBeyondTheEnd\n"));
}
