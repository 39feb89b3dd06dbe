#include "features/copies/chapters/ChapterButton.h"

#include "data/progress/RaidSailLogChapterData.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<ChapterButton> chapterButtonEntry{"ChapterButton"};

void ChapterButton::SetData(const Chapter& chapterData, Node* passed) {
  if (!chapterData) return;
  selectChapterData = chapterData;
  go = passed;
  isOpen = chapterData->isOpen;
  for (Text* label : {selectChapter.Get(), unSelectChapter.Get()})
    label->SetMain(std::string(chapterData->sailLogChapterName));
  OnSelect(false);
}

void ChapterButton::OnSelect(bool isSelect) {
  const bool isChosen = isSelect && isOpen;
  selectImage.SetActive(isChosen);
  selectChapter.SetActive(isChosen);
  unSelectImage.SetActive(isOpen && !isChosen);
  unSelectChapter.SetActive(!isChosen);
  SetLock(!isOpen);
}

void ChapterButton::OnSelectChapter() {
  if (!m_callback) return;
  isOpen ? m_callback(go, false) : Tip(T("CharacterBioTips"));
}

template ClassInfo& ClassInfo::Of<ChapterButton>();
