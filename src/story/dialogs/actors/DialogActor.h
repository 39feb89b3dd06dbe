#pragma once
#include "engine/templates/Ui.h"
#include "render/models/SailorAnimation.h"
#include "story/dialogs/talks/ComplexDialogCell.h"

class TextureKit;
class UIModelKit;

// Somebody on the stage of a talk.
class DialogActor : public Component {
 public:
  static DialogActor* Make(DialogActorType type, Node& node);  // none for a kind that does not exist

  const ComplexDialogActorData& Data() const { return data; }
  void SetData(ComplexDialogActorData value) { data = std::move(value); }
  const std::string& ActorName() const { return actorName; }
  bool IsFocused() const { return isFocused; }
  bool Paused() const { return paused; }

  void SetupActor(const std::string& name);
  void SetFocused(bool value);  // others stand in the shade
  void SetPaused(bool value);

  virtual DialogActorType Type() const = 0;
  virtual bool IsReady() { return true; }
  virtual Node* ActorObj() const = 0;  // what shows the actor

 protected:
  virtual void DoSetupActor() = 0;
  virtual void Tint(const Color& color) = 0;
  virtual void DoPause() {}
  Color Shade() const;

 private:
  ComplexDialogActorData data;
  std::string actorName;
  bool isFocused = true, paused = false;
};

class DialogActor_Image : public DialogActor {
 public:
  DialogActorType Type() const override { return DialogActorType::Image; }
  Node* ActorObj() const override;

 private:
  void DoSetupActor() override;
  void Tint(const Color& color) override;
  Handle<TextureKit> textureKit;
};

// One with a body and a face.
class ModelDialogActorBase : public DialogActor {
 public:
  bool IsReady() override;
  Node* ActorObj() const override;
  UIModelKit* GetUIModelKit() const { return uiModelKit; }

  void PlayAnim(const std::string& animName, AnimationLayer layer);
  const std::string& GetLastPlayedAnimName(AnimationLayer layer) { return lastAnimNames[layer]; }

 protected:
  virtual const char* GetTemplatePath() const = 0;
  virtual bool SetupModel(UIModelKit& kit) const = 0;  // false where there is none

 private:
  void DoSetupActor() override;
  void Tint(const Color& color) override;
  void DoPause() override;

  Handle<UIModelKit> uiModelKit;
  bool isReady = false;
  std::map<AnimationLayer, std::string> lastAnimNames;
};

class DialogActor_Model : public ModelDialogActorBase {  // its name is a model's id, or -1 for the player's own
 public:
  DialogActorType Type() const override { return DialogActorType::Model; }

 private:
  const char* GetTemplatePath() const override { return "restobundle/Dialogs/Actors/DialogActor-Model"; }
  bool SetupModel(UIModelKit& kit) const override;
};

class DialogActor_Npc : public ModelDialogActorBase {  // its name is the NPC's id
 public:
  DialogActorType Type() const override { return DialogActorType::Npc; }

 private:
  const char* GetTemplatePath() const override { return "restobundle/Dialogs/Actors/DialogActor-Npc"; }
  bool SetupModel(UIModelKit& kit) const override;
};
