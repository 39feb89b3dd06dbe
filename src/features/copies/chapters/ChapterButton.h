/*
 * Declares the list button, which keeps a shared chapter and reports a press through a callback,
 * leaving the selection itself to its owner.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

class RaidSailLogChapterData;

// A chapter of a biography in the list of its chapters.
class ChapterButton : public Component {
 public:
  using Chapter = std::shared_ptr<RaidSailLogChapterData>;

  Callback<void(const Chapter&)> m_callback;  // an open one was chosen
  void SetData(const Chapter& chapterData);
  void SetLock(bool isLock) { lockImage.SetActive(isLock); }
  using Component::OnSelect;
  // An overload beside the base's OnSelect, which it would hide without the using line above.
  void OnSelect(bool isSelect);
  void OnSelectChapter();

 private:
  Ui<Node> selectImage{this, "selectImage"}, unSelectImage{this, "unSelectImage"}, lockImage{this, "lockImage"};
  Ui<Text> selectChapter{this, "selectChapter"}, unSelectChapter{this, "unSelectChapter"};
  Ui<Button> chapterBtn{this, "chapterBtn", &ChapterButton::OnSelectChapter};

  // Empty until SetData, which has to run before OnSelect or a press.
  Chapter selectChapterData;
};
extern template ClassInfo& ClassInfo::Of<ChapterButton>();
