#pragma once
#include "engine/templates/Ui.h"

class ActionSelectPannel;
class Button;
class Image;
class Text;
class TextureKit;
struct TableHeroSceneAction;

// One emote. After any was played, all are covered until the next one is allowed.
class ActionSelectItem : public Component {
 public:
  void SetData(const TableHeroSceneAction& row, ActionSelectPannel& parent);
  void PlayMask();
  void OnFrame() override;

 private:
  void Play();

  Ui<Button> button{this, "button", &ActionSelectItem::Play};
  Ui<Text> DescTxt{this, "DescTxt"};
  Ui<TextureKit> DescIcon{this, "DescIcon"};
  Ui<Image> Mask{this, "Mask"};
  const TableHeroSceneAction* _cache = nullptr;
  Handle<ActionSelectPannel> _parent;
  bool _startCountDown = false;
};

// The emotes of the player's model, to choose from.
class ActionSelectPannel : public Component {
 public:
  void Init();
  void OnBtnClick() { SetOpenState(!Content->Active()); }
  void SetOpenState(bool open);
  void OnCDTime();

  void OnEnable() override;
  void OnDisable() override { SetOpenState(false); }

 private:
  Ui<Button> wheelBtn{this, "wheelBtn", &ActionSelectPannel::OnBtnClick};
  Ui<Node> Content{this, "Content"};
  Cell<ActionSelectItem> Prefeb{this, "Prefeb"};
  int _modelId = 0;
  bool _canOpen = false, isForRiding = false;
};
