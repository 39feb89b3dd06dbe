#pragma once
#include "scene/objects/GameObj.h"
#include "scene/views/ViewHudItem.h"
#include "scene/views/ViewModelItem.h"

class CapsuleCollider;

// An object with a model and a display over its head. Both are loaded when it is first seen.
class VisualObj : public GameObj {
 public:
  Node* Model() const { return model.Model(); }  // none until it is loaded
  bool IsHudLoaded() const { return hud.IsLoaded(); }
  ViewHudItem& Hud() { return hud; }
  float Girth() const;  // from its middle to its skin

  void ChangeName(const std::string& name) override;
  void PlayBubble(const std::string& text, float time = 0, BubbleType type = BubbleType::Normal,
                  Vec2 offset = {}) override;
  void PlayBubbleEnd() override { hud.SetChatBubbleEnd(); }
  void BecomeHost() override;

 protected:
  void SetLook(ModelLook look);               // the same one again changes nothing
  void SetReach(float radius, float height);  // of what a finger can hit
  void SetEffect(int sceneEffectId);          // that belongs to it, and is seen with it; 0: none
  virtual void OnModelLoaded(Node& /*loaded*/) {}

  void RefreshView(float seconds) override;
  void Release() override;
  void PlaceNode() override;

  ViewModelItem model{[this](Node& loaded) { TakeModel(loaded); }};
  ViewHudItem hud{*this};

 private:
  void TakeModel(Node& loaded);
  void SetShown(bool shown);
  void PlayEffect();

  Handle<CapsuleCollider> collider;
  bool isShown = false;
  int effectId = 0;
  int64_t playingEffect = 0;
};
