#pragma once
#include "features/heroes/info/DetailProperty.h"
#include "features/heroes/info/DetailSourceScroll.h"
#include "ui/tweens/UGUITweens.h"

// A panel that slides out of a page: a hero's properties on its left half, where an item is found on its right.
class DetailPage : public Component {
 public:
  void OnShowPopuleWindowClick(const HeroData& hero);  // both halves
  void OnShowPopuleWindowClick(int itemId);            // fills the right half
  void Refresh(const HeroData& hero);                  // the left half
  void OnShowSourceWindow(const HeroData& hero);       // the right half alone, for the hero's fragments
  void OnShowResClick();                               // slides in, and the next time out
  void OnHidePopuleWindowClick();

 private:
  Ui<Node> left{this, "left"}, right{this, "right"};
  Maybe<UGUITweenPosition> LeftTween{this, "LeftTween"}, RightTween{this, "RightTween"};
  Ui<DetailProperty> m_PropPage{this, "m_PropPage"};
  Ui<DetailSourceScroll> m_sourceScroll{this, "m_sourceScroll"};
  Maybe<Text> m_NameText{this, "m_NameText"}, m_LvText{this, "m_LvText"}, m_DesText{this, "m_DesText"};
  bool m_isShow = false;
};
