/*
 * Draws the chapters around the next one with lines between them, clouds near the ends of the
 * tower and the info panel. MoveTowerInterface may animate: it first draws the chapter shown last,
 * then Move slides to the new one and redraws around it. The chapter shown last is kept in
 * Root().choices, outside this component.
 */
#include "features/challenges/tower/CrawlTowerStrip.h"

#include "data/player/StaticData.h"
#include "engine/nodes/ShownMeanwhile.h"
#include "queries/TableCrawlTowerBlo.h"
#include "tables/TableTextBlo.h"

static Class<CrawlTowerChapterItem> crawlTowerChapterItemEntry{"CrawlTowerChapterItem"};
static Class<CrawlTowerLine> crawlTowerLineEntry{"CrawlTowerLine"};
static Class<CrawlTowerStrip> crawlTowerStripEntry{"CrawlTowerStrip"};

static constexpr int seenAside = 4;  // chapters on each side of the next one

void CrawlTowerChapterItem::SetData(const TableCrawlTowerChapter& row, Vec2 place, bool isNext) {
  const bool isPlain = row.chapterIcon.empty();
  node.rect->SetAnchored(place);
  normalItem.SetActive(isPlain);
  iconItem.SetActive(!isPlain);
  if (!isPlain) icon = row.chapterIcon;
  chapterName = T("CrawTowerCurrentChapter", row.chapterId);
  effectRoot.SetActive(isNext);
}

static float DistanceBetween(int lower, int higher) {
  float distance = 0;
  for (int chapter = lower + 1; chapter <= higher; ++chapter)
    distance += FieldOr(TableCrawlTowerBlo::GetTowerChapter(chapter), &TableCrawlTowerChapter::distanceX, 0);
  return distance;
}

// Places are relative to middle, which gets x 0, and distanceX is the gap to the chapter below.
// With 100 for chapter 5, 120 for 6 and 80 for 7, seen from 5 chapter 4 lies at -100 and 7 at 200.
static Vec2 PlaceOf(int chapter, int middle) {
  const float x = chapter < middle ? -DistanceBetween(chapter, middle) : DistanceBetween(middle, chapter);
  return {x, FieldOr(TableCrawlTowerBlo::GetTowerChapter(chapter), &TableCrawlTowerChapter::posY, 0)};
}

void CrawlTowerLine::Draw(Vec2 from, Vec2 to) {
  const Vec2 way = to - from;
  node.rect->SetAnchored((from + to) / 2);
  node.rect->SetSize({Length(way), node.rect->Size().y});
  node.SetLocalEuler({0, 0, ToDegrees(std::atan2(way.y, way.x))});
}

void CrawlTowerStrip::ShowChapters(int chapterId) {
  const int last = TableCrawlTowerBlo::GetMaxCharpterId();
  std::vector<const TableCrawlTowerChapter*> seen;
  for (int chapter = std::max(1, chapterId - seenAside); chapter <= std::min(last, chapterId + seenAside); ++chapter) {
    if (const auto* row = TableCrawlTowerBlo::GetTowerChapter(chapter)) seen.push_back(row);
  }
  content->rect->SetAnchored({});
  chapterItem.Show(seen, [=](CrawlTowerChapterItem& item, const auto* row) {
    item.SetData(*row, PlaceOf(row->chapterId, chapterId), row->chapterId == chapterId);
  });
  std::erase_if(seen, [=](const auto* row) { return row->chapterId == last; });  // nothing lies above it
  line.Show(seen, [=](CrawlTowerLine& way, const auto* row) {
    way.Draw(PlaceOf(row->chapterId, chapterId), PlaceOf(row->chapterId + 1, chapterId));
  });
}

void CrawlTowerStrip::InitClouds(int chapterId) {
  constexpr float beyond = 150;
  const int last = TableCrawlTowerBlo::GetMaxCharpterId();
  // With 4 chapters aside, the foot is near up to chapter 5, and in a tower of 50 the top is near
  // from 45; if both are, the clouds go to the foot.
  const bool atFoot = chapterId <= seenAside + 1, atTop = last - chapterId <= seenAside + 1;
  cloudParent.SetActive(atFoot || atTop);
  const float x = atFoot ? PlaceOf(1, chapterId).x - beyond : PlaceOf(last, chapterId).x + beyond;
  cloudParent->rect->SetAnchored({x, 0});
}

void CrawlTowerStrip::InitChapter(int chapterId, bool isFirstPass) {
  // A move still under way would otherwise redraw its own chapter over this one.
  moving.Stop();
  Root().choices.crawTowerCurChapterId = chapterId;
  ShowChapters(chapterId);
  InitClouds(chapterId);
  info->SetData(chapterId, isFirstPass);
  UGUITweenAlpha::Begin(info->node, 0, 1);
}

void CrawlTowerStrip::MoveTowerInterface(int chapterId, bool isFirstPass) {
  const int before = Root().choices.crawTowerCurChapterId;
  // From 7 to 9 it slides, from 7 to 12 it jumps, as 5 is more than the 4 chapters drawn aside.
  const bool isNear = before > 0 && before != chapterId && std::abs(chapterId - before) <= seenAside;
  InitChapter(isNear ? before : chapterId, isFirstPass);
  if (!isNear) return;
  // InitChapter has just stored the old chapter; the target is stored now, so a move cut short
  // does not start again from there.
  Root().choices.crawTowerCurChapterId = chapterId;
  moving = Run(Move(before, chapterId, isFirstPass));
}

Routine CrawlTowerStrip::Move(int from, int to, bool isFirstPass) {
  constexpr float step = 0.8f, fading = 0.4f;
  const ShownMeanwhile cover(*inputMask);
  co_await Seconds(0.6f);
  UGUITweenAlpha::Begin(info->node, fading, 0);
  co_await Seconds(step);
  // Moving the content by minus the target's x brings the target to x 0; ShowChapters then redraws
  // around it with the content back at the origin, so the target keeps its x.
  co_await UGUITweenPosition::Begin(*content, step, {-PlaceOf(to, from).x, 0, 0}).Ended();
  ShowChapters(to);
  InitClouds(to);
  info->SetData(to, isFirstPass);
  UGUITweenAlpha::Begin(info->node, fading, 1);
  co_await Seconds(step);
}

template ClassInfo& ClassInfo::Of<CrawlTowerChapterItem>();
template ClassInfo& ClassInfo::Of<CrawlTowerLine>();
template ClassInfo& ClassInfo::Of<CrawlTowerStrip>();
