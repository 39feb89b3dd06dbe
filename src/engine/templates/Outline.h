#pragma once
#include "engine/nodes/Component.h"
#include "engine/templates/Form.h"

// A page in few words: which fields it shows, in which groups and styles (docs/pages.md). The first entry of a line
// holds the others and the lines below it; what begins with a sign belongs to the entry before it.
//   .row  nameText.heading  claimBtn.primary :gift "Claim"
struct Outline {
  std::string field;  // none: a group
  std::vector<std::string> styles;
  std::string icon, caption, key;       // :icon "caption" $key
  std::string copied;                   // @Name: the path of the template that it is a copy of
  std::vector<std::string> sharers;     // &field: further fields on the same node
  std::vector<form::Setting> settings;  // name=value
  std::vector<form::Part> parts;        // +Class, with the settings that follow it
  std::vector<Outline> children;
  int line = 0;

  bool Is(std::string_view style) const { return std::ranges::count(styles, style) > 0; }
  bool HasCaption() const { return !caption.empty() || !key.empty(); }

  static Result<Outline> Read(std::string_view text);  // or "line 3: what is wrong"

  // Outlines and templates are assets of one type. The bytes of an outline begin with a comment that names its file.
  static constexpr std::string_view Extension = ".page", FileMark = "#outline ";
};

// On a node whose fields an outline has bound: one that no line names is not looked for among the parts of others.
class OutlinedOwner : public Component {};

// What the page kit does for the engine. It stands on a higher floor, and enters itself.
struct OutlineKit {
  Node* (*make)(const Outline& outline, const std::string& file) = nullptr;  // outside of every scene
  bool (*makeRow)(Node& row, ClassInfo& rowClass) = nullptr;                 // false where no outline describes it
};
inline constinit OutlineKit outlineKit;
