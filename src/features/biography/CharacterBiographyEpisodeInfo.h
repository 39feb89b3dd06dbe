#pragma once
#include "features/copies/chapters/StarConditionCell.h"
#include "ui/buttons/GraySwitchButton.h"
#include "ui/pictures/TextureKit.h"

class SailLogEpisodeData;
class ScrollView;

// An episode of a biography: how far the player is with it, and the ways to fight it or, with all its stars, to sweep
// it.
class CharacterBiographyEpisodeInfo : public Component {
 public:
  using Episode = std::shared_ptr<SailLogEpisodeData>;
  Callback<void(int episodeId, bool fullOfStars)> m_callback;
  Callback<void(const Episode&)> onClickStarAction;

  // `isGetPicture`: the chapter was chosen by hand, and its stars shine without further ado.
  void SetData(const Episode& EpisodeInfo, int heroId, int chapterId, const ChapterPageParam::Stars& starIsPass,
               bool isGetPicture);
  void OnEnable() override;

 private:
  void ShowState(int heroId, int chapterId);
  bool IsUnlockedFirst(int heroId) const;
  void PlayUnlocking();
  void OpenFightButton();
  void ShowStars(const ChapterPageParam::Stars& starIsPass, bool isGetPicture);
  Routine PlayEffectStar(const ChapterPageParam::Stars* starIsPass);
  void ShowRemainTimes();
  void ReduceRemainTimes(int episodeId);

  void OnClickFight() { Run(OnFight(false)); }
  void OnClickQuickBattle() { Run(OnFight(true)); }
  Routine OnFight(bool isQuickBattle);
  void OnClickOpenStarDetail() { onClickStarAction(episodeInfo); }
  void OnClickToLiftFightPointBtn();

  Ui<Text> episode{this, "episode"}, tips{this, "tips"}, remainText{this, "remainText"};
  Ui<Text> fightPointText{this, "fightPointText"};  // red where the player is weaker, with a way to grow
  Ui<Button> fightPointBtn{this, "fightPointBtn", &CharacterBiographyEpisodeInfo::OnClickToLiftFightPointBtn};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Node> thumbnailViewMask{this, "thumbnailViewMask"}, effectMask{this, "effectMask"};
  Ui<Node> effect{this, "effect"};  // the mark of one that was won
  UiList<StarConditionCell> stars{this, "stars", 3};
  Ui<Node> starRoot{this, "starRoot"}, fullStarEffect{this, "fullStarEffect"};
  Ui<GraySwitchButton> onFightBtn{this, "onFightBtn", &CharacterBiographyEpisodeInfo::OnClickFight};
  Ui<Button> quickBattle{this, "quickBattle", &CharacterBiographyEpisodeInfo::OnClickQuickBattle};
  Ui<Button> starBtn{this, "starBtn", &CharacterBiographyEpisodeInfo::OnClickOpenStarDetail};

  Episode episodeInfo;
  int remainTimes = 0;
};
