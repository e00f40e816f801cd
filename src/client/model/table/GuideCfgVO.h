#pragma once
#include <map>

#include "model/table/Compound.h"
#include "model/table/Table.h"

// "{changeId:1203,time:12:30}"
struct GuideOptions : Compound, std::map<std::string, std::string> {
  GuideOptions() = default;
  explicit GuideOptions(std::string text);
};

// A step of the tutorial.
struct GuideCfgVO : Record {
  static constexpr TableForm table{"xinshouInfo", "xinshou", Form::fixed};
  int id = 0, group = 0;
  int step = 0;            // within the group, from 1
  std::string ui, target;  // where it happens, and what it points at
  int toghter = 0, link = 0, nextlink = 0;
  std::string finish;
  int enforce = 0;  // 0: the rest of the screen stays usable
  int scale = 0, list = 0;
  int x = 0, y = 0;  // of the arrow, from the centre of its target
  std::string introduction;
  enum Model { narrator = 1, arrow, dialog, effect, match, dialogAndArrow };
  int model = 0;
  std::string dialogName, charaterImg, charaterName, animation;
  GuideOptions body;
  Fields fields() const override {
    FIELDS(id, group, step, ui, target, toghter, link, nextlink, finish, enforce, scale, list, x, y, introduction,
           model, dialogName, charaterImg, charaterName, animation, body);
  }

  bool opensModule() const { return ui.starts_with("OPEN"); }
  bool isSoft() const { return model == arrow && !enforce; }  // it never has a mask
  std::string module() const { return opensModule() ? ui.substr(ui.find('_') + 1) : ui; }
  std::string finishHook() const;  // of its screen, which says when the step is done; empty where a tap ends it

  std::string option(const std::string& key) const { return body.count(key) ? body.at(key) : ""; }
  int changeId() const;      // the step to go on with instead; 0 this one
  int skipTo() const;        // where the course goes on if what begins here can't be done; 0 nowhere
  int autoSeconds() const;   // after which the step goes on by itself; 0 never
  double maskAlpha() const;  // how dark the rest of the screen gets
};
