#pragma once
#include "engine/lists/InfiniteList.h"
#include "engine/widgets/Dropdown.h"
#include "tables/ItemStrings.h"
#include "ui/pages/QXPage.h"

struct BagCell;

// Combines all of a kind that the bag has, up to a level. The cells that will be used flash before.
class QuickCombine : public QXPage {
 protected:
  explicit QuickCombine(const char* feature) : feature(feature) {}

  // The first option of kinds, with its picture, means all of them; `kinds` name the others by one of their items.
  struct Kind {
    int kind, itemId;
  };
  void Offer(const std::string& all, const std::string& allIcon, const std::vector<Kind>& kinds, int topLevel);
  std::vector<int> ChosenKinds() const;  // all that are offered, or the chosen one
  bool IsAll() const { return typeDropdown->Value() == 0; }
  int MaxCombineLevel() const { return topLevel - levelDropdown->Value(); }

  virtual bool WillBeUsed(const BagCell& cell) const = 0;
  virtual Routine OnOneKeyCombine() = 0;
  void ShowRewards(const ItemList& rewards, const char* noneTip);
  void Restore();  // the player may choose again

  Handle<InfiniteList> bagScrollView;

 private:
  void OnClickCombineBtn();
  Routine MarkAndCombine();
  int SpawnParticleWhitchCanBeCombined();
  void ShowBody(bool isShown);
  void OpenTipPage();
  void CloseTipMethod() { tipObj.SetActive(false); }

  Ui<Dropdown> typeDropdown{this, "typeDropdown"}, levelDropdown{this, "levelDropdown"};
  Ui<Node> content{this, "content"}, mask{this, "mask"}, blocker{this, "blocker"}, tipObj{this, "tipObj"};
  Ui<Button> combineBtn{this, "combineBtn", &QuickCombine::OnClickCombineBtn};
  Ui<Button> closeBtn{this, "closeBtn", &QuickCombine::Close};
  Ui<Button> tipBtn{this, "tipBtn", &QuickCombine::OpenTipPage};

  const char* const feature;
  std::vector<int> offered;
  int topLevel = 1;
};
