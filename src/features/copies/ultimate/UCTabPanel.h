/*
 * Declares the tab bar of the chapters and its tabs. A tab knows its chapter's id and reports it
 * through clicked; the panel decides what follows.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Plate.h"

class UltimateChapter;

class UCTabItem : public Component {
 public:
  Callback<void(int chapterId)> clicked;
  void SetData(int chapterId);
  void SetSelected(int chapterId);

 private:
  void OnClickTab() { clicked(ChapterId); }
  Ui<Button> tabBtn{this, "tabBtn", &UCTabItem::OnClickTab};
  Ui<Plate> ActiveObj{this, "ActiveObj"};
  Ui<Text> TitleTxt{this, "TitleTxt"};
  int ChapterId = 0;
};
extern template ClassInfo& ClassInfo::Of<UCTabItem>();

// The chapters of the ultimate challenge. Choosing one asks the server for it.
class UCTabPanel : public Component {
 public:
  // Call this before SelectChapter, which marks the tabs that are shown by then.
  void Init();
  // Returns without waiting for the server's answer.
  void SelectChapter(int chapterId) { Run(Turn(chapterId)); }

 private:
  void OnClickTab(int chapterId);
  void Mark(int chapterId);
  Routine Turn(int chapterId);
  Cell<UCTabItem> ItemPrefab{this, "ItemPrefab"};
};
extern template ClassInfo& ClassInfo::Of<UCTabPanel>();
