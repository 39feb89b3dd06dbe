#pragma once
#include "engine/animation/Animator.h"
#include "engine/cameras/Camera.h"
#include "render/page_models/UIModelKit.h"
#include "tables/ItemStrings.h"
#include "ui/pictures/TextureKit.h"
#include "ui/tweens/UGUITweens.h"

class UIEffect;
struct TableRecruitParticle;

// The tavern that the recruit page loads behind itself: two posters show whom its pool offers, and whoever is won comes
// in through the doors.
class RecruitScene : public Component {
 public:
  static RecruitScene* Instance() { return instance; }
  static bool IsAlive() { return instance && instance->IsActive(); }

  // A hero of low quality is only shown in full if it is the first since the last reset.
  void Play(const std::string& modelResName, int modelId, int heroId, int quality);
  void Reset();
  void PlayBack();
  void ClearModel() { m_UIModelKit->ClearModel(); }
  void HideArtCamera();
  void SetHeroPreview(const ItemList& heroes);           // the first two
  void SetHeroPreview(const std::vector<int>& heroIds);  // a single one hangs on both posters
  void UnLoadRes();

  bool IsFirst() const { return isFirst; }
  float GetWaitTime() const { return waitTime; }  // for a full show

  void OnCreate() override;
  void OnDisable() override { UnLoadRes(); }
  void OnFrame() override;

 private:
  Routine Intro();
  void PrepareEntrance();
  Routine Approach(std::string modelResName);
  Routine Display();
  void Reveal();
  void SetModel(const std::string& modelResName);
  void SetResultCamera();
  Vec3 GetModelHight(int modelId);
  void ForgetHero();
  void LoadEffect(std::string_view effectName, Node* parent);
  void UnLoadEffect();
  void StartSkinTransition() const;
  bool IsShowingResult() const { return resultCamera->node.Active(); }
  std::array<UGUITweener*, 4> Tweens() const;

  static inline Handle<RecruitScene> instance;

  Ui<UIModelKit> m_UIModelKit{this, "m_UIModelKit"};
  Ui<Node> character{this, "character"};
  Ui<Animator> mainCameraAin{this, "mainCameraAin"}, heroAni{this, "heroAni"};
  Ui<Animator> openDoorAni1{this, "openDoorAni1"}, openDoorAni2{this, "openDoorAni2"};
  Ui<UGUITweenPosition> movePosTween{this, "resultCamera"}, heroMovePosTween{this, "character"};
  Ui<UGUITweenRotation> rotateTween{this, "resultCamera"};
  Ui<UGUITweenValue> changeValueTween{this, "resultCamera"};
  Ui<Camera> resultCamera{this, "resultCamera"};
  Ui<Node> artCamera{this, "artCamera"};
  UiList<TextureKit> renderers{this, "renderers", 2};

  float waitTime = 6, scale = 1;
  bool isFirst = false;
  bool isPlay = false;         // the model is there, and the doors may open
  bool isPlayDisplay = false;  // it poses instead of walking in
  bool isSwitch = false;       // with effects
  int heroId = 0;
  const TableRecruitParticle* recruitParticle = nullptr;
  std::shared_ptr<UIEffect> uieffect;
  std::vector<Handle<Node>> cacheEffects;
};
