/*
 * A box of earlier messages and its rows. The box gives each row a click action, and the row runs
 * it without knowing what it does.
 */
#pragma once
#include "engine/lists/InfiniteList.h"
#include "engine/text/RichText.h"
#include "engine/widgets/Button.h"

// What the player has said in channels lately, to be said again.
class ChannelHistroyBox : public Component {
 public:
  // Has to be set by the owner before a row can be clicked.
  Callback<void(const std::string& typed)> onChosen;

  void Init();
  void OnClose() { node.SetActive(false); }

 private:
  Ui<Button> CloseBtn{this, "CloseBtn", &ChannelHistroyBox::OnClose};
  Ui<InfiniteList> content{this, "content"};
};

class ChannelHistroyItem : public Component {
 public:
  void Init(const std::string& typed, Callback<void()> click);

 private:
  void Choose() { clickSelectAction(); }

  Ui<Button> back{this, "back", &ChannelHistroyItem::Choose};
  Ui<RichText> text{this, "text"};
  // Set by Init, which must run before the button is used.
  Callback<void()> clickSelectAction;
};
