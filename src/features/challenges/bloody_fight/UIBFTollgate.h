#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/challenges/bloody_fight/BFRun.h"
#include "ui/pictures/TextureKit.h"

enum class BFChestState { NotOpen, CanOpen, Opened };

// The chest of a boss. Before the boss is beaten it only tells what lies in it.
class UIBFTreasureInfo : public Component {
 public:
  void SetData(std::string_view info, BFChestState state);  // "1001,212001,2"
  Callback<void()> onOpen;

 private:
  void OnClickBox();

  Ui<Button> boxBtn{this, "boxBtn", &UIBFTreasureInfo::OnClickBox};
  Ui<Node> boxNormalIcon{this, "boxNormalIcon"}, boxOpenedIcon{this, "boxOpenedIcon"};
  Ui<Node> canOpenEffect{this, "canOpenEffect"};
  std::vector<int> itemInfo;
  BFChestState curState = BFChestState::NotOpen;
};
extern template ClassInfo& ClassInfo::Of<UIBFTreasureInfo>();

// A stage in the column of a run.
class UIBFTollgate : public Component {
 public:
  // `old`: as it was before the last fight, if that has changed it. What is new then waits for the two effects.
  void SetData(const BFTollgateData& data, const BFChangedTollgateRecord* old);
  void OpenChest(const BFTollgateData& data);
  void SetTollgateActive(bool active) { arrow.SetActive(active); }
  int TollgateId() const { return cache.tollgateId; }
  Callback<void(int)> onSelected;

  bool IsNewlyPassed() const { return isNewlyPassed; }
  bool IsNewlyOpen() const { return isNewlyOpen; }
  Routine ShowPassed();
  Routine Unveil();

 private:
  void OnClickCard() { onSelected(cache.tollgateId); }
  void OpenChestCallback();
  BFChestState GetTollgateChestState() const;

  Ui<Button> card{this, "card", &UIBFTollgate::OnClickCard};
  Ui<Text> indexText{this, "indexText"}, chestAwardRate{this, "chestAwardRate"};
  Ui<TextureKit> bossTex{this, "bossTex"}, bgTex{this, "bgTex"};
  Ui<Node> isBoss{this, "isBoss"}, arrow{this, "arrow"}, clear{this, "clear"}, ImageMask{this, "ImageMask"};
  UiList<Node> stars{this, "stars", 3};
  Ui<UIBFTreasureInfo> boxInfo{this, "boxInfo"};

  BFTollgateData cache;
  std::array<bool, 3> activeEffect{};  // the stars that the last fight has earned
  bool isNewlyPassed = false, isNewlyOpen = false;
};
extern template ClassInfo& ClassInfo::Of<UIBFTollgate>();
