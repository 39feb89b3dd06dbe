/*
 * Loads a hero's comments in portions, and sends new comments and likes. Opening the page or
 * sending a comment calls Reload, which starts GetComments from an empty list; scrolling to the
 * end runs it again for the next portion. The size of commentList doubles as the start index, and
 * fetching keeps two portions from loading at once.
 */
#include "features/heroes/group/CommentPage.h"

#include "data/common/ChatMarkup.h"
#include "data/player/PlayerRoleData.h"
#include "features/heroes/group/UIFormationPageForGroup.h"
#include "features/heroes/info/CharactorInfoPage.h"
#include "queries/TableHeroBlo.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<CommentFitter> commentFitterEntry{"CommentFitter"};
static PageClass<CommentPage> commentPageEntry{"CommentPage"};

static constexpr int commentRequestNum = 10, commentTotalNum = 100;

void CommentFitter::Show(const msg::CommentContent& comment, int place) {
  constexpr int liked = 3;
  commentId = comment.commentId;
  playerName = comment.playerName;
  commentText = ChatMarkup::OfMessage(comment.content);
  heartNum = comment.likeQuantity;
  // Places count from 0: rows 0 to 2 wear the badge, and row 3 draws the line that parts it from
  // them.
  like.SetActive(place < liked);
  moreCommentLine.SetActive(place == liked);
  SetHearted(comment.clicked);
}

void CommentFitter::SetHearted(bool isLiked) {
  heartNumText = heartNum;
  heartBtn.SetActive(isLiked);
  unheartBtn.SetActive(!isLiked);
}

Routine CommentFitter::Like() {
  const int64_t asked = commentId;
  const auto reply = co_await Ask(msg::CSSendCommentLike{.commentId = asked});
  // The row may show another comment by the time the answer comes; the compare with asked keeps
  // the like from being counted there.
  if (!reply || reply->result != 0 || commentId != asked) co_return;
  ++heartNum;
  SetHearted(true);
}

void CommentPage::DoOpen() {
  QXPage::DoOpen();
  heroId = Param<CommentPageParam>().heroId;
  const auto* row = TableHeroBlo::GetTableHero(heroId);
  sendBtn->SetInteractable(row);
  if (!row) return;
  heroName = std::string(row->heroName);
  textureKit = row->heroPaint;
  const auto hero = Role().GetHeroData(heroId);
  growBtn.SetActive(hero && hero->isHave);
  Reload();
}

void CommentPage::OpenPortrait() { OpenPage<CharactorInfoPage>({heroId}); }
void CommentPage::OpenGrowth() { OpenPage<UIFormationPageForGroup>({.heroId = heroId}); }

void CommentPage::Reload() {
  commentList.clear();
  // Stops a load still under way, whose late answer would otherwise be added to the emptied list.
  fetching.Stop();
  fetching = Run(GetComments());
}

void CommentPage::RefreshList(Vec2 position) {
  // A y of 0 or less is the end of the list. Loading stops at 100 comments.
  if (position.y <= 0 && fetching.Done() && std::ssize(commentList) < commentTotalNum) fetching = Run(GetComments());
}

Routine CommentPage::GetComments() {
  const int loaded = static_cast<int>(commentList.size());
  const auto reply = co_await Ask(msg::CSGetCommentList{
      .heroId = heroId, .startIndex = loaded, .quantity = std::min(commentRequestNum, commentTotalNum - loaded)});
  if (reply) {
    for (const auto& comment : reply->commentList)
      if (comment) commentList.push_back(comment);
  }
  emptyTip.SetActive(commentList.empty());
  commentBlock.Show(commentList, [](CommentFitter& row, const auto& comment, int place) { row.Show(*comment, place); });
  // The routine counts as running during these frames, so RefreshList can't take the old position
  // for the end and load again.
  co_await Frames(2);  // until the new rows have their places
}

Routine CommentPage::SendComment() {
  constexpr size_t mostLetters = 100;
  const std::string words = commentInput->GetText();
  // Trimming serves just this test; the length check and the request use the text as typed, outer
  // spaces included.
  if (text::Trim(words).empty()) co_return;
  if (text::Length(words) > mostLetters) {
    GlobalLazyMessageManager::Instance().CreateFatalMessage("HeroGroup_CommentTooLong");
    co_return;
  }
  const auto reply = co_await Ask(msg::CSSendComment{.heroId = heroId, .commentContent = words});
  if (!reply || reply->result != 0) co_return;
  // Cleared after success alone, so a refused comment stays in the field for another try.
  commentInput = "";
  Reload();
}
