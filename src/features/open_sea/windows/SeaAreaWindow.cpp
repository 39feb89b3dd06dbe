/*
 * Animates a dive along a ruler, down to a depth worked out once from the server's data, then back
 * up, and ends with the rewards. Measure must run before Dive, since it sets the final depth and
 * the scale by which ShowAt and PlaceDiver turn metres into positions. Both take the way as a
 * share from 0 to 1.
 */
#include "features/open_sea/windows/SeaAreaWindow.h"

#include "base/Clock.h"
#include "common/Sounds.h"

static Class<WindowPrizeIcon> windowPrizeIconEntry{"WindowPrizeIcon"};
static const PageClass<SeaAreaWindow> seaAreaWindowEntry{"SeaAreaWindow", SeaWindow};

static std::string Metres(int metres) { return fmt::format("{}m", metres); }

void WindowPrizeIcon::SetPrizeIcon(int metres) {
  GetDeepth = metres;
  deepth = Metres(metres);
  SetReached(false);
}

void WindowPrizeIcon::Follow(float prizeY, float lowest) {
  // A prize below the lowest visible place is held there with its arrow on. Higher up it keeps its
  // true place.
  node.rect->SetAnchored({node.rect->Anchored().x, std::max(prizeY, lowest)});
  arrow.SetActive(prizeY < lowest);
}

SeaAreaWindowArgs SeaAreaWindow::Sample() {
  return {msg::KraDivingInfo{.playerDepth = 40, .awardInfos = {msg::KraOptionInfo{30}, msg::KraOptionInfo{120}}}};
}

void SeaAreaWindow::DoOpen() {
  QXPage::DoOpen();
  pageRoot.SetActive(false);
  const auto info = Param<SeaAreaWindowArgs>().gatherInfo;
  if (!info) return Close();
  Measure(*info);
  Run(Dive());
}

// Nobody dives below the deeper prize.
void SeaAreaWindow::Measure(const msg::KraDivingInfo& info) {
  deepth = static_cast<float>(std::max(+info.playerDepth, 0));
  // Prizes are shown all or not at all: the server's count must match the two icons.
  const bool hasPrizes = std::ssize(info.awardInfos) == icon.Count();
  for (int i = 0; i < icon.Count(); ++i) {
    icon[i].node.SetActive(hasPrizes);
    // The option's id serves as the depth in metres.
    if (hasPrizes) icon[i].SetPrizeIcon(info.awardInfos[static_cast<size_t>(i)]->id);
  }
  if (hasPrizes) deepth = std::min(deepth, static_cast<float>(std::max(icon[1].GetDeepth, 0)));
  // Whole-number division makes the scale jump by 5 for each 75 metres: 40 gives 39 / 75 * 5 + 5 =
  // 5, and 76 gives 10. A depth of 0 still gives 5, so the scale is never 0 as a divisor.
  scaleBase = (static_cast<int>(deepth) - 1) / 75 * 5 + 5;
  // The signs stand at every fifth line, so a scale of 5 reads 25m, 50m and 75m.
  for (int i = 0; i < signNum.Count(); ++i) signNum[i].SetText(Metres(5 * (i + 1) * scaleBase));
}

Routine SeaAreaWindow::Dive() {
  co_await Seconds(0.5f);
  pageRoot.SetActive(true);
  underSea->InitUnderSea(SAWindowType::DivingW);
  ShowAt(0);
  CommonMethod::PlayUIAudio("ship_DeepDiveLoop");
  contentScale->PlayForward();
  co_await contentScale->Ended();

  const double start = TheClock().time;
  const auto passed = [&] { return static_cast<float>(TheClock().time - start); };
  for (; passed() < divingDownTime; co_await NextFrame()) ShowAt(passed() / divingDownTime);
  // The loop stops short of the full time, so the end position is set exactly.
  ShowAt(1);
  co_await Seconds(1);
  for (const float from = passed(); passed() < from + divingDownTime; co_await NextFrame()) {
    // On the way up just the diver moves. Ruler, depth text and reached prizes stay as they were
    // at the bottom.
    PlaceDiver(1 - (passed() - from) / divingDownTime);
  }
  // With the default settings 3 + 1 + 3 seconds have passed, which leaves 2 of the 9.
  co_await Seconds(divingTotalTime - passed());
  ShowSeaRewards(Param<SeaAreaWindowArgs>().gatherInfo->awards);
  Close();
}

static void PlaceAt(Rect& rect, float y) { rect.SetAnchored({rect.Anchored().x, y}); }

void SeaAreaWindow::PlaceDiver(float way) {
  const float end = std::min(deepth / static_cast<float>(scaleBase), last);
  PlaceAt(*playerIcon, -Lerp(first, end, way) * step);
}

// On a deep dive the ruler comes up to meet the diver.
void SeaAreaWindow::ShowAt(float way) {
  const auto base = static_cast<float>(scaleBase);
  const float scrolled = std::max(deepth / base - last, 0.f) * way * step;
  PlaceDiver(way);
  PlaceAt(*signRoot, scrolled);
  // The lines look alike, so moving them by the remainder of one step is enough to make them seem
  // endless.
  PlaceAt(*lineGroup, std::fmod(scrolled, step));
  const float metres = Lerp(first * base, deepth, way);
  currentDeepth = Metres(static_cast<int>(metres));
  for (WindowPrizeIcon* prize : icon) {
    const auto lies = static_cast<float>(prize->GetDeepth);
    prize->Follow(scrolled - lies / base * step, -(last + 1) * step);
    prize->SetReached(metres >= lies);
  }
}
