#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/effects/EffectInPlace.h"
#include "protocol/Ref.h"
#include "ui/effects/UIEffect.h"
#include "ui/pictures/TextureKit.h"

namespace msg {
struct SailLogInfo;
}

// A hero's biography on the shelf. A new one shines before it opens.
class HeroBookCell : public Component {
 public:
  Callback<void(HeroBookCell&)> mAction;
  Handle<Node> shelfMask;  // over all books, so that only one is taken out
  void OnEnable() override { mask.SetActive(false); }
  void SetData(const msg::SailLogInfo& info);
  int HeroId() const { return heroId; }
  int CurChaterId() const { return curChaterId; }
  bool GetIsNewBook() const { return isNewBook; }

  void TakeOut();  // it is being read, and leaves a gap
  void ComeBack();

 private:
  void OnClickBook() { Run(Open()); }
  Routine Open();

  Ui<Button> bookBtn{this, "bookBtn", &HeroBookCell::OnClickBook};
  Ui<Node> bg{this, "bg"};  // all that can be seen of it
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Text> heroName{this, "heroName"}, star{this, "star"}, progressTitle{this, "progressTitle"};
  Ui<Node> newTip{this, "newTip"}, mask{this, "Mask"};
  int heroId = 0, curChaterId = 0;
  bool isNewBook = false;
  EffectInPlace<UIEffect> glow;
};

// A shelf with its books.
struct BookselfCell : Component {
  Cell<HeroBookCell> heroPreb{this, "heroPreb"};
};
