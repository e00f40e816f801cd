/*
 * A mail whose attachments travel as one string and are split only when asked for.
 */
#pragma once
#include "base/Record.h"
#include "base/Text.h"

struct MailVO : Record {
  int id = 0;
  std::string title, from, detail;
  double date = 0;      // server time in ms
  std::string attachs;  // "type:id:count;…"
  bool read = false;
  bool isDetail = false;  // shown open in the list
  Fields fields() const override { FIELDS(id, title, from, date, detail, attachs, read, isDetail); }

  // "1:1000:5;2:7:1" gives {1, 1000, 5} and {2, 7, 1}, all still text. An empty string gives no
  // entries.
  std::vector<std::vector<std::string>> Attachments() const {
    std::vector<std::vector<std::string>> parts;
    if (!attachs.empty())
      for (const auto& item : text::split(attachs, ";")) parts.push_back(text::split(item, ":"));
    return parts;
  }
};
