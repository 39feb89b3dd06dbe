#pragma once
#include "engine/templates/Ui.h"

// What an outline leaves on its nodes, and what the check of the pages asks of it.

// On the top node of each outline. What its owner measures as it opens has been laid out by then.
class OutlineTop : public Component {
 public:
  Setting<bool> isBare{this, "isBare"};
  void OnCreate() override;
};

// On a dialog that is shown when it is needed.
class DialogMark : public Component {};

// On what closes a page, a dialog of it or a question: a button, or the ground beside it.
class CloseMark : public Component {
 public:
  Setting<bool> closes{this, "closes"};  // else the page's own operation does
  void OnCreate() override;
};

// On a field that no line names.
class UnnamedMark : public Component {
 public:
  Setting<std::string> field{this, "field"};  // "MailPage.title"
};

bool HasOutline(const Node& page);
bool IsBarePage(const Node& page);                          // it has no frame, and needs no close button
std::vector<std::string> UnnamedWidgets(const Node& page);  // those that show something now
