#pragma once
#include "engine/lists/InfiniteList.h"
#include "engine/widgets/Button.h"
#include "features/collections/dressing_room/IDressingRoomPanel.h"
#include "render/page_models/UIModelKit.h"
#include "ui/pictures/TextureKit.h"

struct DRCharacter;

// A hero in what they wear.
class UIDRCharacter : public Component {
 public:
  void SetData(const DRCharacter& data, Callback<void(int heroId)> onClick);

 private:
  void Choose() { onClick(heroId); }

  Ui<TextureKit> tex{this, "tex"};
  Ui<Text> nameTxt{this, "nameTxt"};
  Ui<Button> btn{this, "btn", &UIDRCharacter::Choose};
  Callback<void(int heroId)> onClick;
  int heroId = 0;
};

class DRCharacterSelectScrollItem : public Component {
 public:
  UiList<UIDRCharacter> characters{this, "characters", 3};
};

// The heroes who have a choice of outfits, and the tailor who greets the player.
class DRSelectCharacterPanel : public IDressingRoomPanel {
 public:
  void Show() override;
  void Refresh() override;

 private:
  void OnCharacterSelect(int heroId);

  Ui<InfiniteList> scroll{this, "scroll"};
  Ui<UIFormationChatBubble> bubble{this, "bubble"};
  Ui<UIModelKit> modelkit{this, "modelkit"};
};
