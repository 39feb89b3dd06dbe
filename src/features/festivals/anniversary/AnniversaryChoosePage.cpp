#include "features/festivals/anniversary/AnniversaryChoosePage.h"

#include "common/PageShortcuts.h"
#include "engine/device/Preferences.h"
#include "features/festivals/Events.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<AnniversaryChoosePage> anniversaryChoosePageEntry{"AnniversaryChoosePage"};

static std::string PictureOf(int index) { return fmt::format("voyage_{}", index % 2 == 0 ? "island" : "kraken"); }
static std::string NameOf(int chapterId) { return T(fmt::format("YearChapter_{}", chapterId)); }

void AnniversaryChoosePageChapterItem::OnCreate() {
  tishi_button->m_OnLongpress.Add([this] { tishi_obj.SetActive(true); });
  tishi_button->m_OnLeave.Add([this] { tishi_obj.SetActive(false); });
}

void AnniversaryChoosePageChapterItem::OnInit(const msg::ChapterInfo& chapter, int index) {
  const bool isOpen = chapter.openTime < 1;
  const auto key = fmt::format("chapterModel{}", int{chapter.id});
  const bool wasLocked = ThePreferences().Int(key, 1) >= 1;
  ThePreferences().Set(key, int{chapter.openTime});
  bg_image = PictureOf(index);
  name = NameOf(chapter.id);
  fightCount_text = std::string(chapter.fightCount);
  m_button->SetInteractable(isOpen);
  lock_obj.SetActive(!isOpen);
  fightCount_text.SetActive(isOpen);
  tishi_button.SetActive(isOpen);
  tishi_obj.SetActive(false);
  jiesuo_obj.SetActive(isOpen && wasLocked);
}

void AnniversaryChoosePage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::YEAR_ACTIVITY_MAIN_DATA_REFRESH, &AnniversaryChoosePage::OnRefresh);
  open_part.SetActive(false);
  YearActivityNetManager::CSYearGetMainInfo();
}

void AnniversaryChoosePage::OnRefresh() {
  chapter_Items.Show(AnniversaryData().mainInfo.chapterInfo,
                     [this](AnniversaryChoosePageChapterItem& item, const auto& chapter, int index) {
                       item.OnInit(*chapter, index);
                       item.clicked = [this, index] { chapterButtonClick(index); };
                     });
}

void AnniversaryChoosePage::chapterButtonClick(int index) {
  const auto chapter = At(AnniversaryData().mainInfo.chapterInfo, index);
  if (!chapter || index >= AnniversaryData().mainInfo.curChapter) return Tip(T("warchess_cant_pass"));
  currentOpenIndex = index;
  chapterPicture = PictureOf(index);
  chapterName = NameOf(chapter->id);
  chapterTale = T(fmt::format("YearChapter_{}_Tale", int{chapter->id}));
  open_part.SetActive(true);
}

void AnniversaryChoosePage::GoToButtonClick() {
  const auto chapter = At(AnniversaryData().mainInfo.chapterInfo, currentOpenIndex);
  if (!chapter) return;
  AnniversaryData().openChapterId = chapter->id;
  OpenPage("AnniversaryPage");
}

void AnniversaryChoosePage::OpenPartCloseButtonClick() { open_part.SetActive(false); }
void AnniversaryChoosePage::InfoButtonClick() { CommonMethod::OpenExplainPage(ExplainType::YearActivity); }
