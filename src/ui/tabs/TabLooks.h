#pragma once
#include "engine/templates/Ui.h"

class Button;
class Text;

// What all kinds of tab have in common: several looks, of which one shows, with the same caption on each. Whatever a
// template leaves out is passed over.
namespace TabLooks {
template <class Looks>
void ShowOnly(const Looks& looks, int index) {
  for (int i = 0; Node * look : looks) {
    if (look) look->SetActive(i == index);
    ++i;
  }
}
inline void ShowOnly(std::initializer_list<Node*> looks, int index) { ShowOnly<decltype(looks)>(looks, index); }
void SetCaption(std::initializer_list<Text*> labels, std::string_view caption);

// The looks of tabs without a template.
enum class Look { Plain, Selected, Locked };
Button& BlankButton(Node& tab);
Node& BlankFace(Node& tab, Look look, std::string name, std::string labelName = "");  // only a plain one shows
void BlankDot(Node& parent, std::string name);                                        // hidden
}
