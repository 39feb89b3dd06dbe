/*
 * Runs the page of one hero's biography, from the opening of the book to the request for a fight.
 * DoOpen takes the parameters, OpenBook plays the book and asks the server for the chapters, and
 * the reply fills the bookmarks and the episodes of the chosen chapter. A choice of another
 * chapter goes through OnSelectChapter and TurnTo, which refill the episodes under a turning leaf.
 * The stars already seen are kept in `param` and stored with SetParams after each change. Rows
 * call back into OnFight, which leads to Send.
 */
#include "features/biography/CharacterBiographyChapterPage.h"

#include "battle/FightType.h"
#include "common/SceneChecks.h"
#include "data/heroes/HeroData.h"
#include "data/items/BagData.h"
#include "data/items/ItemAmounts.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "data/progress/RaidSailLogChapterData.h"
#include "features/bag/ExtraAttempts.h"
#include "features/biography/BiographyChallenges.h"
#include "features/biography/CharacterBiographyPage.h"
#include "features/copies/Events.h"
#include "features/guide/GuideWord.h"
#include "features/heroes/UIFormationPageParam.h"
#include "protocol/raid.h"
#include "queries/TableHeroBlo.h"
#include "startup/GameMain.h"
#include "tables/TableConfig.h"
#include "ui/boxes/ConfirmOnce.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/MessageBoxManager.h"
#include "ui/tweens/UGUITweens.h"

static PageClass<CharacterBiographyChapterPage> characterBiographyChapterPageEntry{"CharacterBiographyChapterPage",
                                                                                   PopUp};
// Looking up this word has a side effect: it turns guide mode on, so that OnFight sends the fight
// without asking for the hero.
static const GuideWord currentBiography{"$CurBiographyFirst$", [] {
                                          CharacterBiographyChapterPage::SetGuideMode(true);
                                          return CharacterBiographyChapterPage::FirstEpisode();
                                        }};

void CharacterBiographyChapterPage::DoOpen() {
  QXPage::DoOpen();
  On(&CharacterBiographyChapterPage::SCSailLogChapterInfoFunc);
  On([](const msg::SCSailLogEnterFight&) { GameMain::ToBattle(FightType::SailLog); });
  On([](const msg::SCSaillogFastFight& reply) { BiographyChallenges::ShowSweep(reply); });
  On(CommonEvent::ON_StarEffectPlayed, &CharacterBiographyChapterPage::PlayedStarEffectState);
  isGuide = false;
  OnClickCloseStarDetail();
  ShowBook(false);
  // Without its parameters the page stays open with the book hidden, and no chapters are asked
  // for.
  if (!Params().Is<ChapterPageParam>()) return;
  param = Param<ChapterPageParam>();
  selectChapterId = param.selectChapterId;
  Role().sailLogHeroId = param.heroId;
  Role().sailLogChapterId = selectChapterId;
  InitChapterInfo();
  Run(OpenBook());
}

void CharacterBiographyChapterPage::InitChapterInfo() {
  const auto* hero = TableHeroBlo::GetTableHero(param.heroId);
  if (!hero) return;
  heroName = std::string(hero->heroName);
  heroDesc = std::string(hero->heroDesc);
  heroIcon = TableHeroBlo::GetHeroDefaultIcon(param.heroId);
}

// The book.

void CharacterBiographyChapterPage::ShowBook(bool isShown) { book.SetActive(isShown); }

Routine CharacterBiographyChapterPage::OpenBook() {
  // The flag is cleared and stored before the animation, so that opening from the stored
  // parameters shows the book at once instead of taking it from the shelf again.
  if (std::exchange(param.bClickOpen, false)) {
    SetParams(param);
    co_await bookAspect->StartBookAspect(param.clickPos, std::string(TableHeroBlo::GetHeroDefaultIcon(param.heroId)));
    Tweener::Begin<UGUITweenScale>(*book, Vec3{0.4f, 0.85f, 1}, Vec3::one, 0.25f, 0, EaseMethod::EaseOut,
                                   Tweener::Style::Once);
  }
  ShowBook(true);
  const auto hero = Role().GetHeroData(param.heroId);
  heart.SetActive(hero && hero->isHave);
  if (hero && hero->isHave) heart->SetHeartNum(hero->intimacyLevel);
  // The chapters are asked for only once the book is shown; SCSailLogChapterInfoFunc goes on from
  // the reply.
  Tell(msg::CSSailLogChapterInfo{.heroId = param.heroId});
}

Routine CharacterBiographyChapterPage::CloseBook() {
  ShowBook(false);
  auto* shelf = PageManager::Instance().GetPage<CharacterBiographyPage>();
  // Besides finding the book, this call makes the shelf remember the hero. With no shelf page or
  // no such book, `place` is null and the closing book does not travel.
  HeroBookCell* place = shelf ? shelf->BiographyChoseItem(param.heroId) : nullptr;
  if (place) place->TakeOut();
  co_await bookAspect->CloseBook(place ? std::optional(place->node.Position()) : std::nullopt,
                                 std::string(TableHeroBlo::GetHeroDefaultIcon(param.heroId)));
  Close();
}

void CharacterBiographyChapterPage::DoClose(bool immediately) {
  // Routines are stopped first, so that none goes on with a page that is closing. The shelf is
  // told here and not in CloseBook, so it hears of a close that skipped the animation too.
  StopAll();
  QXPage::DoClose(immediately);
  if (auto* shelf = PageManager::Instance().GetPage<CharacterBiographyPage>()) shelf->OnBiographyPageClose();
}

// Its chapters.

void CharacterBiographyChapterPage::SCSailLogChapterInfoFunc(const msg::SCSailLogChapterInfo&) {
  // The reply only gives the signal; the chapters are read from the role data.
  const auto known = Role().GetAllChapterByHeroId(param.heroId);
  chapters.Show(known, [this](ChapterButton& button, const Chapter& chapter) { ShowChapter(button, chapter); });
  for (int i = 0; i < std::ssize(known); ++i) {
    if (known[i]->sailLogChapterId != selectChapterId) continue;
    chapters.ScrollTo(i);
    // This comes before RefreshEpisodeInfo, because the rows compare their stars with what it
    // stores in `param.starIsPass`. The `false` below lets the stars play their effects, since the
    // chapter was not chosen by hand.
    SetStarEffectState(known[i]);
    if (known[i]->isOpen) RefreshEpisodeInfo(selectChapterId, false);
  }
}

void CharacterBiographyChapterPage::ShowChapter(ChapterButton& button, const Chapter& chapter) {
  button.node.SetName(fmt::to_string(chapter->sailLogChapterId));
  button.SetData(chapter);
  button.OnSelect(chapter->sailLogChapterId == selectChapterId);
  button.m_callback = {this, &CharacterBiographyChapterPage::OnSelectChapter};
  // Taking the flag away makes the effect play once, although the list may show the same chapter
  // many times.
  if (!std::exchange(chapter->needShowedEffect, false)) return;
  // SetData has already drawn the chapter's real state, so the lock is put back for the effect to
  // open.
  button.SetLock(true);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_RoleBiographyLock, &button.node,
                                       [this, chapter] { Run(UnlockChapter(chapter)); });
}

Routine CharacterBiographyChapterPage::UnlockChapter(Chapter chapter) {
  co_await Seconds(1);
  // An open chapter is then selected as if it had been clicked, which also turns the page to it.
  if (chapter->isOpen) OnSelectChapter(chapter);
}

void CharacterBiographyChapterPage::OnSelectChapter(const Chapter& chapter) {
  SetStarEffectState(chapter);
  // The old id is kept to find the direction of the turn. Choosing the same chapter again
  // refreshes the bookmarks but turns nothing.
  const int before = std::exchange(selectChapterId, chapter->sailLogChapterId);
  chapters.Refresh();
  if (before != selectChapterId) TurnTo(before);
}

void CharacterBiographyChapterPage::TurnTo(int before) {
  // Ids stand for the order of chapters: from 1120031 to 1120032 the leaf turns forward, the other
  // way it turns back. Forward, the book has to take its picture of the old episodes before they
  // are replaced, so the refresh comes second.
  if (selectChapterId > before) {
    bookAspect->OnClickMoveForward();
    return RefreshEpisodeInfo(selectChapterId, true);
  }
  // The first callback reads `selectChapterId` when it is called, the second holds the chapter
  // that was left. If another chapter is chosen during the turn, the last call of the first
  // callback therefore still ends on the newest choice.
  bookAspect->OnClickMoveBack([this] { RefreshEpisodeInfo(selectChapterId, true); },
                              [this, before] { RefreshEpisodeInfo(before, true); });
}

void CharacterBiographyChapterPage::RefreshEpisodeInfo(int chapterId, bool isGetPicture) {
  const auto chapter = Role().GetRaidSailLogChapterData(chapterId);
  if (!chapter) return;
  const auto& episodes = chapter->allEpisodeInfo;
  if (!episodes.empty()) firstEpisode = fmt::to_string(episodes.front()->sailLogEpisodeId);
  // A row that plays its unlocking stops the scrolling and starts it again by a delayed call,
  // which SetData cancels when the row is refilled. So scrolling is restored here, and before
  // Show, because a new row may stop it again.
  episodeGrid->Scroll().SetVertical(true);
  episodeGrid.Show(episodes, [=, this](CharacterBiographyEpisodeInfo& row, const Episode& episode) {
    row.m_callback = {this, &CharacterBiographyChapterPage::OnFight};
    row.onClickStarAction = {this, &CharacterBiographyChapterPage::OnOpenStarDetail};
    row.SetData(episode, param.heroId, chapterId, param.starIsPass, isGetPicture);
  });
  const auto open = std::ranges::find(episodes, Role().GetCurOpenEpisodeId(chapterId),
                                      [](const Episode& episode) { return episode->sailLogEpisodeId; });
  const bool isAny = open != episodes.end();
  // With the open episode at index 4 the list scrolls to 3, which leaves one earlier episode above
  // it. When no episode matches, it goes to the top.
  episodeGrid.ScrollTo(isAny ? static_cast<int>(open - episodes.begin()) - 1 : 0);  // it is the second in view
}

// The stars that the player has seen shine. The page remembers them over a fight.

void CharacterBiographyChapterPage::SetStarEffectState(const Chapter& chapter) {
  // For the chapter already remembered nothing is taken over, so stars won in a fight since then
  // still count as unseen.
  if (!param.starIsPass.empty() && chapter->sailLogChapterId == param.selectChapterId) return;
  param.selectChapterId = chapter->sailLogChapterId;
  for (const auto& episode : chapter->allEpisodeInfo) {
    auto finished = episode->GetFinishedList();
    // A list of another length becomes all zeros, so that each star has a slot for
    // PlayedStarEffectState to mark.
    if (std::ssize(finished) != SailLogEpisodeData::GetStar()) finished.assign(SailLogEpisodeData::GetStar(), 0);
    // An episode that is already known keeps its entry: with {1, 0, 0} remembered and {1, 1, 0}
    // reached now, the second star is still to shine.
    param.starIsPass.try_emplace(episode->sailLogEpisodeId, std::move(finished));
  }
  SetParams(param);
}

void CharacterBiographyChapterPage::PlayedStarEffectState(int episodeId, int star) {
  const auto episode = param.starIsPass.find(episodeId);
  // Episodes that were never remembered and stars outside the list are ignored.
  if (episode == param.starIsPass.end() || star < 0 || star >= std::ssize(episode->second)) return;
  episode->second[star] = 1;
  SetParams(param);
}

void CharacterBiographyChapterPage::OnOpenStarDetail(const Episode& episodeInfo) {
  starDetail.SetActive(true);
  for (int i = 0; i < stars.Count(); ++i) {
    stars[i].SetData(episodeInfo->GetFullDescString(i));
    // The detail tells the conditions only, so each is lit whether it was reached or not.
    stars[i].SetLit(true);
  }
}

// Its fights.

void CharacterBiographyChapterPage::OnFight(int episodeId, bool fullOfStars) {
  if (CommonMethod::IsInFieldAndCanFight_or_IsInTeamFollowing()) return;
  // With no fights left nothing is sent. The player is offered items that add some, and the tip
  // appears only if that offer cannot be made.
  if (Role().surplusTimes < 1) {
    const bool isOffered = CommonMethod::CheckCopyAddCount(BiographyChallenges::timesType, BiographyChallenges::Add);
    if (!isOffered) GlobalLazyMessageManager::Instance().CreateGlobalPopTip("NotHaveCount");
    return;
  }
  // Null means that the hero is not in the formation. Then the player is asked first, unless the
  // tutorial is running this fight.
  const bool isAboard = Find(Role().GetFormationHeros(), &HeroData::heroId, param.heroId) != nullptr;
  if (isAboard || isGuide) {
    Run(Send(episodeId, fullOfStars));
  } else {
    AskForHero(episodeId, fullOfStars);
  }
}

// The conditions often need the hero whose story it is.
void CharacterBiographyChapterPage::AskForHero(int episodeId, bool fullOfStars) {
  // The values match the `choice` that the box hands back: 0 is No, 1 is Yes. Yes fights without
  // the hero, No opens the formation with the hero recommended, and other values do nothing.
  enum { No, Yes };
  MessageBoxManager::CreateMessageBox({.name = MessageBoxManager::MessageBoxType::CharacterBiographyBox,
                                       .title = T("Tip"),
                                       .content = T("Biography_Content"),
                                       .callback =
                                           [page = Handle(this), episodeId, fullOfStars](int choice) {
                                             // The box can outlive the page, so the callback holds
                                             // a handle and checks it before use.
                                             if (!page) return;
                                             if (choice == Yes) page->Run(page->Send(episodeId, fullOfStars));
                                             if (choice == No) {
                                               OpenPage("UIFormationPage",
                                                        UIFormationPageParam{.style = FormationStyle::SELF,
                                                                             .type = FormationType::Info,
                                                                             .recHeroId = page->param.heroId});
                                             }
                                           },
                                       .boxType = BoxType::TwoButtom,
                                       .isOpenClose = true});
}

// An episode without all its stars is fought; one with all of them is swept, after a confirmation
// and only with a sweep ticket in the bag. The answers arrive at the handlers that DoOpen has set
// up.
Routine CharacterBiographyChapterPage::Send(int episodeId, bool fullOfStars) {
  if (!fullOfStars) co_return void(Ask(msg::CSSailLogEnterFight{.episodeId = episodeId}));
  if (!co_await ConfirmOnce(Root().choices.isMarkedSweptTips, T("SweptTipsTitle"), T("SweptTipsContent"),
                            "SweptTipsMark"))
    co_return;
  // The cost is read from the table for its item id only; the check below asks for at least one,
  // whatever amount the table names.
  const int ticket = CommonMethod::ParseItemBaseOne(TableConfig::SweepRaidQuickFightCost).id;
  if (Bag().GetItemNumInBagByItemId(CommonMethod::GetItemBagType(ticket), ticket, msg::ItemBaseType::ITEM) < 1)
    co_return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("SweepPaperNotEnough");
  Ask(msg::CSSaillogFastFight{.episodeId = episodeId});
}

CharacterBiographyChapterPage::Parameter CharacterBiographyChapterPage::Sample() {
  return {.heroId = 112003, .selectChapterId = 1120031};
}
