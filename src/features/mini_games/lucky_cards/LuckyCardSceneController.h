#pragma once
#include "engine/cameras/Camera.h"
#include "features/mini_games/lucky_cards/LuckyCardEntity.h"
#include "render/page_models/HeldAsset.h"

class SailorAnimation;

// The dealer's table: a dealer, the cards, and a coin for each number of cards that can be turned. The page of the
// draw tells it what to show.
class LuckyCardSceneController : public Component {
 public:
  static LuckyCardSceneController* Instance() { return instance; }

  void DealAllCards();
  void ShowCards(bool isShown);                       // as they lie, without dealing
  int GetFlipCardIndexByScreenPos(Vec2 point) const;  // -1: none
  int GetFlipTimesByScreenPos(Vec2 point) const;
  void ChangeFlipTimesParticlePosition(int flipTimes);
  void SetOneCardContent(int index, const msg::ItemBase& reward, bool isDouble);
  void FlipOneCard(int index);
  void FinishFlippingCard();
  int CardCount() const { return allCardsEntities.Count(); }

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;
  void OnDestroy() override;

  Ui<Camera> sceneCamera{this, "sceneCamera"};

 private:
  Routine LoadDealer();
  Routine IdleOnce();
  Routine GestureOfDealing();
  Routine LayCards();
  std::vector<Node*> Hits(Vec2 point) const;
  void CrossFade(std::string_view animation, float seconds = 0.15f) const;
  float LengthOf(std::string_view animation) const;

  static inline Handle<LuckyCardSceneController> instance;

  UiList<LuckyCardEntity> allCardsEntities{this, "allCardsParent", 10};
  Ui<Node> allCardsParent{this, "allCardsParent"}, flipCardBackgroundMask{this, "flipCardBackgroundMask"};
  UiList<Node> flipTimesSelectParticleRoot{this, "flipTimes", 10};  // the coins
  Ui<Node> flipTimes{this, "flipTimes"};
  Ui<Node> sailorModelRoot{this, "sailorModelRoot"};
  Setting<float> interval{this, "interval", 5};  // between two idle motions

  HeldAsset model, controller;
  Handle<SailorAnimation> sailorAnimation;
  std::shared_ptr<CommonEffect> flipTimesParticle;
  float delta = 0;
  bool hasDealedAllCards = false;
  Running gesture, laying;
};
