/*
 * Lists the heroes recommended for the selected chapter, with a describing text. The table row is
 * picked by chapter and day, where a day below 1 is taken as 1. A chapter must be selected before
 * the page opens, or it shows an empty list and no text.
 */
#include "features/copies/ultimate/UCRecommendHeroPage.h"

#include "base/Parse.h"
#include "features/copies/ultimate/TableUltimateChallengeBlo.h"
#include "features/copies/ultimate/UltimateChallengeData.h"

static PageClass<UCRecommendHeroPage> uCRecommendHeroPageEntry{"Challenge/UltimateChallengeRecommendHeroPage", PopUp};

void UCRecommendHeroPage::DoOpen() {
  QXPage::DoOpen();
  const auto chapter = Data<UltimateChallengeData>().CurSelectedChapter();
  // Nobody tells the client how many days a chapter has been open.
  const auto* row =
      chapter ? TableUltimateChallengeBlo::GetHeroInfo(chapter->ChapterId, std::max(chapter->Day(), 1)) : nullptr;
  // Empty parts are dropped: "12,,15" gives two heroes, 12 and 15.
  const auto heroes = row ? text::Split(row->recommend, ",", text::Empty::Drop) : std::vector<std::string_view>();
  Prefab.Show(heroes, [](CommonIcon& icon, std::string_view id) {
    // An id that is not a number becomes 0.
    icon.InitItem(text::ParseOr(id, 0), msg::ItemBaseType::HERO, CommonIcon::NoCount, false);
  });
  DescTxt = row ? std::string(row->desc) : "";
}

void UCRecommendHeroPage::Sample() {
  auto& mode = Data<UltimateChallengeData>();
  if (const auto chapter = First(mode.Chapters())) mode.SetSelectedChapter(chapter->ChapterId);
}
