#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Plate.h"
#include "protocol/Enumerations.h"

class ChapterData;

// A section in the column of sections.
class CopySectionTab : public Component {
 public:
  Callback<void(CopySectionTab&)> clicked;
  void SetName(std::string_view name) { nameText = std::string(name); }
  void SetSelected(bool isSelected);
  void SlideIn(Callback<void()> then);

 private:
  void Click() { clicked(*this); }
  Ui<Button> tabBtn{this, "tabBtn", &CopySectionTab::Click};
  Ui<Plate> face{this, "face"};
  Ui<Text> nameText{this, "nameText"};
};
extern template ClassInfo& ClassInfo::Of<CopySectionTab>();

// The open sections of a chapter, one of them chosen.
class CopySectionSelectCenter : public Component {
 public:
  Callback<void(int index, bool isTriggerTween)> clickAction;
  Callback<bool()> isBusy;  // presses do nothing meanwhile

  // `refreshFinish` runs when all are there; with a new section, when its tab has slid in.
  void RefreshButton(const ChapterData& chapter, msg::EpisodeDifficulty diff, int huaNum, bool isNewSection,
                     Callback<void()> refreshFinish);
  void ClickButton(int index, bool isTriggerTween);

 private:
  void ClickTab(CopySectionTab& tab);
  Cell<CopySectionTab> tab{this, "tab"};
};
extern template ClassInfo& ClassInfo::Of<CopySectionSelectCenter>();
