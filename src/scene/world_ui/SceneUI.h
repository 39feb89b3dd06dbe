#pragma once
#include "assets/AssetReference.h"
#include "engine/layout/Rect.h"

class Camera;
class SceneUIPlaceHolder;

enum class SceneUIType { ThreeD, TwoD };  // it stands in the world and shrinks with distance, or lies on the screen
enum class SceneUIPivotType { Center, Bottom, Top };
enum class SceneUITag { None, UFContextUI };  // bits

// A panel that belongs to a thing in the scene and moves with it. `SceneUIManager` makes it from its template.
class SceneUI : public Component {
 public:
  Setting<SceneUIType> Type{this, "anchorType", SceneUIType::TwoD};
  Setting<SceneUIPivotType> PivotType{this, "pivotType"};
  Setting<SceneUITag> UITag{this, "uiTag"};
  Setting<bool> IsSingleton{this, "isSingleton"};
  Setting<bool> IsExclusive{this, "isExclusive"};  // it closes the others of its tag
  Setting<bool> DestroyAfterClose{this, "destroyAfterClose", true};
  Ui<Node> ContentRoot{this, "content"};

  std::string FullUiName;
  Any OpenArgs;

  void Init(AssetReference itsTemplate);
  void UnInit();
  bool Inited() const { return source.has_value(); }
  void Open(Any args);
  void Close();
  virtual void SetParent(Node& parent);
  Node* GetAnchor() const;  // what stands for it in the world

  bool IsVisible() const { return ContentRoot->Active(); }
  void SetVisible(bool visible);
  Vec2 BoundingSize() const { return boundingSize; }  // of its thing, in the anchor's units
  virtual void SetBoundingSize(float width, float height) { boundingSize = {width, height}; }
  bool HasTag(SceneUITag tag) const { return std::to_underlying(*UITag) & std::to_underlying(tag); }

  virtual void OnSceneUICameraChange();
  void OnDestroy() override { UnInit(); }

 protected:
  virtual void DoInit() {}
  virtual void DoUnInit() {}
  virtual void DoRegisterHandlers() {}
  virtual void DoUnregisterHandlers() {}
  virtual void DoOpen(const Any& /*args*/) {}
  virtual void DoClose() {}

 private:
  SceneUIPlaceHolder& GetOrAddPlaceHolder();

  std::optional<AssetReference> source;
  Handle<SceneUIPlaceHolder> _placeHolder;
  Vec2 boundingSize;
};

// Hangs under the thing in place of a panel that lies on the screen, which is hidden and ends with it.
class SceneUIPlaceHolder : public Component {
 public:
  Handle<SceneUI> panel;

  void OnEnable() override { ShowContent(true); }
  void OnDisable() override { ShowContent(false); }
  void OnDestroy() override;

 private:
  void ShowContent(bool shown);
};
