#pragma once
#include "protocol/equipment_draws.h"
#include "render/page_models/UIModelKit.h"

class Renderer;
class UGUITweenValue;

// The workshop of the lucky draw: its keeper with a small and a big sack, and a sign on the bench for each grade. It
// covers the page, and takes the taps that are meant for the scene.
class MotionSystem : public Component {
 public:
  static constexpr const char* sceneName = "110_gongfang_001";
  static Node* FindInScene(std::string_view path);

  void InitMotionSystem(int heroId);
  void LeaveScene();  // before the scene goes

  void SetModelTabs(const std::vector<msg::Ref<msg::ExtractEquipConfig>>& configs);  // by rising grade
  void SelectModelTab(int tabLevel);

  bool ChangeBagTexture(int grade);  // false while something that it needs has not loaded
  bool ChangeBoardVisible(bool isShow, int times);
  void TransparentValue(float from, float to, float duration, const Curve& curve = {});
  void RandomPlayAction();

  Node* SmallSack() const { return PartOfModel("zbgf_daizi_008"); }
  Node* BigSack() const { return PartOfModel("zbgf_daizi_007"); }
  Node* SmallBoard() const { return PartOfModel("zbgf_paiizi_501"); }
  Node* BigBoard() const { return PartOfModel("zbgf_paiizi_502"); }

  void OnFrame() override;
  void OnUp(PointerEvent& event) override;
  void OnClick(PointerEvent& event) override;

  Ui<UIModelKit> uiModelKit{this, "uiModelKit"};
  Callback<void(Vec2 point)> onTap;

 private:
  struct TabTrans {
    Node *on, *off;
  };
  Node* PartOfModel(std::string_view name) const;
  std::vector<Renderer*> Renderers() const;  // of the eight parts, or none if one is missing
  Routine Idle();
  void MarkSacks();

  std::vector<TableHeroSceneAction*> emogis;
  int curModelId = 0, lastRandomIndex = -1;
  std::map<int, TabTrans> tabs;
  int choseLevel = 60;
  bool InitBagScript = true;
  Handle<UGUITweenValue> tweenValue;
  Running idle;
};
