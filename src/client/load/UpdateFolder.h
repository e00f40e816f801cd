#pragma once
#include <string>
#include <string_view>

// Where downloaded files lie. One found there takes the place of the installed file of the same path.
struct UpdateFolder {
  std::string home;  // the folder that holds it
  std::string name;  // the application's identifier

  static UpdateFolder ofProgram();  // as settings and platform have it; for the main thread

  std::string path() const { return home + "/" + name; }
  bool hasPlainName() const;                         // otherwise nothing is read, written or deleted there
  static bool staysInside(const std::string& path);  // it is relative, and has no drive and no ".."
  // The path to read for an address such as "app:/assets\ui\Rank.bxa?12". Throws for whatever leads out of the
  // program's own files: names may come from servers and tables.
  std::string find(std::string_view address) const;
};
