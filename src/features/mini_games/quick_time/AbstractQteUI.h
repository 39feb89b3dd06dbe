#pragma once
#include "render/page_models/SimpleModelKit.h"
#include "ui/tweens/UGUITweens.h"

// What is seen behind the ring while something is gathered by skill.
class AbstractQteUI : public Component {
 public:
  virtual void InitUI(Callback<void()> ready, const std::string& path, int allcount);
  virtual void PreQTE() {}
  virtual void OneDecidedStart() {}
  virtual void OnDecidedCallback(bool) {}
  virtual void OnQTEEnd() {}

 protected:
  void LoadModel(int simpleModelId);
  virtual void Place(Node& model) = 0;
  virtual std::string_view FirstAnimation() const = 0;
  void Play(std::string_view animation) { modelKit->PlayAnimation(animation, 1); }
  void FlyStar();  // one for each hit, side by side

  Ui<SimpleModelKit> modelKit{this, "modelKit"};
  Ui<Node> modelRoot{this, "modelRoot"};

 private:
  void LoadModelCallBack(bool result, Node* model);
  Routine ComeIn();

  Callback<void()> initover;
  Ui<Node> starRoot{this, "starRoot"};
  Cell<UGUITweenPosition> star{this, "star"};
  float startPos = 0;
  int index = 0;  // of the next star
};

// A chest and its key.
class QTEUIBox : public AbstractQteUI {
 public:
  void InitUI(Callback<void()> ready, const std::string& path, int allcount) override;
  void PreQTE() override;
  void OneDecidedStart() override { Play(yaoshi_opening); }
  void OnDecidedCallback(bool result) override;
  void OnQTEEnd() override;

 private:
  static constexpr std::string_view yaoshi_start = "stand02", yaoshi_opening = "stand03", yaoshi_End = "stand04";
  void Place(Node& model) override;
  std::string_view FirstAnimation() const override { return yaoshi_start; }

  Ui<Node> yaoshi{this, "yaoshi"}, dakai{this, "dakai"};  // the key, and what lies in the open chest
};

// A rod, seen as the template of the resource has it.
class QTEUIFish : public AbstractQteUI {
 public:
  void InitUI(Callback<void()> ready, const std::string& path, int allcount) override;
  void PreQTE() override { Play(shangGou); }
  void OnDecidedCallback(bool result) override;
  void OnQTEEnd() override { Play(diaoShang); }
  void OnDestroy() override;

 private:
  static constexpr std::string_view fang = "stand1", shangGou = "stand3", diaoShang = "stand5";
  void Place(Node& model) override;
  std::string_view FirstAnimation() const override { return fang; }

  Handle<Node> cameraRoot;
  std::string heldPath;  // of its template
};
