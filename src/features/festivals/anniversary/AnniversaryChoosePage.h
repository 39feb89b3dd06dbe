#pragma once
#include "engine/text/Text.h"
#include "features/festivals/anniversary/AnniversaryModel.h"
#include "ui/buttons/RepeatedButton.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

// A chapter of the voyage: locked, or open with the share of players whom it has beaten.
class AnniversaryChoosePageChapterItem : public Component {
 public:
  void OnInit(const msg::ChapterInfo& chapter, int index);
  void OnCreate() override;
  Callback<void()> clicked;

 private:
  void Click() { clicked(); }

  Ui<Button> m_button{this, "m_button", &AnniversaryChoosePageChapterItem::Click};
  Ui<TextureKit> bg_image{this, "bg_image"};
  Ui<Text> name{this, "name"}, fightCount_text{this, "fightCount_text"};
  Ui<RepeatedButton> tishi_button{this, "tishi_button"};
  Ui<Node> tishi_obj{this, "tishi_obj"}, lock_obj{this, "lock_obj"}, jiesuo_obj{this, "jiesuo_obj"};
};

// The anniversary's voyage: its chapters open one after the other.
class AnniversaryChoosePage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void OnRefresh();
  void chapterButtonClick(int index);
  void GoToButtonClick();
  void OpenPartCloseButtonClick();
  void InfoButtonClick();
  void Tasks() { AnniversaryCtrl::taskButtonClick(); }
  void Crew() { AnniversaryCtrl::bzButtonClick(); }
  void Shop() { AnniversaryCtrl::shopButtonClick(); }

  Cell<AnniversaryChoosePageChapterItem> chapter_Items{this, "chapter_Items"};
  Ui<Button> task_Button{this, "task_Button", &AnniversaryChoosePage::Tasks};
  Ui<Button> shop_Button{this, "shop_Button", &AnniversaryChoosePage::Shop};
  Ui<Button> bz_Button{this, "bz_Button", &AnniversaryChoosePage::Crew};
  Ui<Button> info_Button{this, "info_Button", &AnniversaryChoosePage::InfoButtonClick};

  Ui<Node> open_part{this, "open_part"};
  Ui<TextureKit> chapterPicture{this, "chapterPicture"};
  Ui<Text> chapterName{this, "chapterName"}, chapterTale{this, "chapterTale"};
  Ui<Button> goto_btn{this, "goto_btn", &AnniversaryChoosePage::GoToButtonClick};
  Ui<Button> close_btn{this, "close_btn", &AnniversaryChoosePage::OpenPartCloseButtonClick};
  int currentOpenIndex = 0;
};
