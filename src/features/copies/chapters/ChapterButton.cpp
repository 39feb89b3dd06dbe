/*
 * Shows one chapter as chosen, open or locked, and passes a press on only if the chapter is open;
 * a locked one answers with a tip. SetData must come first, since the other methods read the
 * chapter it stores.
 */
#include "features/copies/chapters/ChapterButton.h"

#include "data/progress/RaidSailLogChapterData.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<ChapterButton> chapterButtonEntry{"ChapterButton"};

void ChapterButton::SetData(const Chapter& chapterData) {
  selectChapterData = chapterData;
  for (Text* label : {selectChapter.Get(), unSelectChapter.Get()})
    label->SetMain(std::string(chapterData->sailLogChapterName));
}

void ChapterButton::OnSelect(bool isSelect) {
  // A locked chapter never looks chosen: it shows the unselected label and the lock, with neither
  // image.
  const bool isOpen = selectChapterData->isOpen, isChosen = isSelect && isOpen;
  selectImage.SetActive(isChosen);
  selectChapter.SetActive(isChosen);
  unSelectImage.SetActive(isOpen && !isChosen);
  unSelectChapter.SetActive(!isChosen);
  SetLock(!isOpen);
}

void ChapterButton::OnSelectChapter() {
  if (selectChapterData->isOpen) {
    m_callback(selectChapterData);
  } else {
    Tip(T("CharacterBioTips"));
  }
}

template ClassInfo& ClassInfo::Of<ChapterButton>();
