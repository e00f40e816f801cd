#pragma once
#include <string>

namespace Quick {
// Asks to be taken to that server as a visitor. The screen is busy until he has arrived, the server refuses, or it has
// taken too long.
void travelTo(const std::string& server);
void endTravel();  // he has arrived; nothing when he wasn't travelling
}  // namespace Quick
