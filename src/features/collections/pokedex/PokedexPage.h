/*
 * Declares the page and its two kinds of cells. The cells only draw what they are handed and
 * report clicks through onClick, which the page sets again whenever it fills them; what is chosen
 * lives in the page, and group cells learn of it through RefreshSelectState.
 */
#pragma once
#include "features/collections/pokedex/CollectionMasterPage.h"
#include "features/collections/pokedex/PokedexHeroSelectorData.h"
#include "ui/lists/B3LoopScrollRectAction.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"
#include "ui/tabs/UITab.h"

// The name is enough here, as this header uses the class only by reference and through shared_ptr.
class PokedexHeroPreviewData;

// A group of heroes, and how many of them the player has.
class PokedexSelectorCell : public Component {
 public:
  void InitData(const PokedexHeroSelectorData& data);
  // Set quietly because ChooseGroup calls this on the shown cells: a toggle that answered with
  // Choose would lead straight back there.
  void RefreshSelectState(const PokedexHeroSelectorData& chosen) { card->SetQuiet(m_data.isSameGroup(chosen)); }
  Callback<void()> onClick;

 private:
  // The toggle reports both ways; switching off is ignored, so only the newly chosen cell calls
  // onClick.
  void Choose(bool isOn) {
    if (isOn) onClick();
  }

  Ui<Text> quality{this, "quality"};
  Ui<Text> groupName{this, "groupName"}, haveNum{this, "haveNum"};
  Ui<Toggle> card{this, "card", &PokedexSelectorCell::Choose};
  PokedexHeroSelectorData m_data;
};

class EachPokedexPreviewCell : public Component {
 public:
  void LoadUI(const PokedexHeroPreviewData& data);
  Callback<void()> onClick;

 private:
  void Choose() { onClick(); }

  Ui<TextureKit> HeroPaint{this, "HeroPaint"};
  Ui<Text> Quality{this, "Quality"}, NameText{this, "NameText"}, FragText{this, "FragText"};
  Ui<Node> Mask{this, "Mask"}, activityLimit{this, "activityLimit"};
  Ui<Button> card{this, "card", &EachPokedexPreviewCell::Choose};
};

// All heroes that there are, by quality or by group, and the figures of the stories.
class PokedexPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void InitPage(bool isBuilt) {
    // Tab 1 is the one that SwithTag reads as quality.
    if (isBuilt) tags->SwitchTab(1);
  }
  void SwithTag(int tab);
  void ShowGroups();
  void ChooseGroup(const PokedexHeroSelectorData& group, int index);
  void OnClickHero(std::shared_ptr<PokedexHeroPreviewData> hero);
  void OnClickReview();
  void OnClickScrollPage();
  void OpenCollectionMasterPage();
  static std::vector<CollectionMasterItemData> GetCollectionMasterDatas();

  Ui<UITab> tags{this, "tags"};
  Cell<PokedexSelectorCell> groups{this, "groups"};
  Ui<B3LoopVerticalScrollRect> heroes{this, "heroes"};
  Ui<Button> review{this, "review", &PokedexPage::OnClickReview};
  Ui<Button> collectBtn{this, "collectBtn", &PokedexPage::OpenCollectionMasterPage};
  Ui<Button> scrollButton{this, "scrollButton", &PokedexPage::OnClickScrollPage};
  Ui<CollectionMasterPage> collectionMasterPage{this, "collectionMasterPage"};

  PokedexGroupTag tag = PokedexGroupTag::kQuality;
  // Read with operator[], which adds the missing tag with 0, so each tag starts at its first
  // group.
  std::map<PokedexGroupTag, int> chosenIndex;  // 0 for a tag that it lacks
  // OnClickHero fetches the previews by this group, so it must be the one whose heroes are on
  // show.
  PokedexHeroSelectorData chosenGroup;
};
