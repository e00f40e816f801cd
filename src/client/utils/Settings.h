#pragma once
#include "base/Record.h"

// What people may set without building the program anew: `name = value` lines of a file in the user's configuration
// folder, each of which `--name=value` at the start overrides.
class Settings : public Record {
 public:
  std::string host = "127.0.0.1";  // the account server
  int port = 10002;
  bool accountServer = true;  // without it the login goes straight to the game server
  std::string gameHost = "127.0.0.1";
  int gamePort = 10002;
  std::string loginCode = "ABCDEFG";  // stands for the authentication code where no server has given one
  std::string loginAs;                // logs this account in by itself, once
  bool launcher = true;               // false: no loading screen, and the login lets one choose the account server
  std::string application = "football";
  int screenWidth = 1136, screenHeight = 768;
  bool sound = true;              // false: the sound device is never opened
  bool largeMemory = true;        // false: a desktop shows what a device with little memory does
  std::string groupLetter = "Q";  // a notice that tells the players' chat group writes it so: Q群12345
  int test = 0;                   // 1 shows developer controls; 2 also writes the log to standard error
  bool isMatch = false;           // the developers' match tools take the place of the main screen
  bool lan = false;               // the same, and their playback controls lie over every match
  bool showsMatchTools() const { return isMatch || lan; }

  // Each host may have a port: "example.org:8080". What has no value is switched off.
  std::string updateHost, fallbackUpdateHost;
  std::string logHost;  // the log's collector
  std::string analyticsKey;
  std::string vibrationExtension, recorderExtension;  // their identifiers

  // The stores' editions: the `application` of each, the store's code within it, and its label for the analytics.
  std::string kelmarApplication, ybApplication, delvoApplication, sarnApplication;
  std::string kelmarCode, ybCode, delvoCode, sarnCode;
  std::string kelmarLabel, ybLabel;
  int ybGameId = 0, ybDeveloperId = 0;
  std::string ybApiKey, ybSessionHost;

  Fields fields() const override {
    FIELDS(host, port, accountServer, gameHost, gamePort, loginCode, loginAs, launcher, application, screenWidth,
           screenHeight, sound, largeMemory, groupLetter, test, isMatch, lan, updateHost, fallbackUpdateHost, logHost,
           analyticsKey, vibrationExtension, recorderExtension, kelmarApplication, ybApplication, delvoApplication,
           sarnApplication, kelmarCode, ybCode, delvoCode, sarnCode, kelmarLabel, ybLabel, ybGameId, ybDeveloperId,
           ybApiKey, ybSessionHost);
  }

  static std::string userFile();           // where people find it
  void readFile(const std::string& path);  // written, with every setting as a comment, when it isn't there
  // Skips the lines that can't be used, and says why for each: "3: no setting is called prot".
  std::vector<std::string> read(std::string_view text);
  // Gives back what is no setting; throws on one that can't be used.
  std::vector<std::string> readArguments(int count, char** arguments);

 private:
  void assign(std::string_view name, std::string_view value);
};
