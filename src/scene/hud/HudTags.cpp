/*
 * Fills the small parts of a display: title, picture name, leader sign, task mark and a bar. Where
 * the atlas lacks a picture, a title falls back to words on a ribbon, and a picture name to a
 * skull.
 */
#include "scene/hud/HudTags.h"

#include "engine/templates/Class.h"
#include "engine/text/Text.h"
#include "engine/widgets/Theme.h"
#include "scene/hud/HudSprite.h"
#include "scene/objects/Npc.h"
#include "ui/progress/ProgressBar.h"

static Class<HudTitle> hudTitleEntry{"HudTitle"};
static Class<HudKTag> hudKTagEntry{"HudKTag"};
static Class<HudTaskMonsterTag> hudTaskMonsterTagEntry{"HudTaskMonsterTag"};
static Class<HudTeamLeader> hudTeamLeaderEntry{"HudTeamLeader"};
static Class<HudTaskMark> hudTaskMarkEntry{"HudTaskMark"};
static Class<HudKraHp> hudKraHpEntry{"HudKraHp"};

void HudTitle::SetTitle(std::string_view name, std::string_view words) {
  constexpr float margin = 24;
  // LoadEmpty may have turned this off, and SetSpriteName would not turn it on again.
  spriteRender.SetActive(true);
  ribbon.SetActive(!spriteRender->SetSpriteName(name) && !words.empty());
  caption = std::string(words);
  // Measured after the caption is set, so that the ribbon fits the new words.
  ribbon->SetSizeDelta({caption->PreferredWidth() + margin, ribbon->SizeDelta().y});
}

void HudTitle::LoadEmpty() {
  spriteRender.SetActive(false);
  ribbon.SetActive(false);
}

void HudKTag::SetKTag(std::string_view name) {
  node.SetActive(true);
  if (!spriteRender->SetSpriteName(name)) spriteRender->SetGlyph("skull");
}

void HudTeamLeader::Show(float nameWidth) {
  node.SetActive(true);
  // For a name 100 wide and a picture 20 wide this gives -64.
  spriteRender->SetAnchored({-nameWidth / 2 - spriteRender->Size().x * 0.7f, spriteRender->Anchored().y});
}

// The marks come in threes: to accept, under way, to hand over.
void HudTaskMark::SetMark(TaskMark mark) {
  static constexpr const char* signs[] = {"!", "…", "?"};
  static constexpr Color mainSideDaily[] = {theme::PaleBad, theme::Gold, theme::Sky};
  // Marks count from 1, so mark 5 becomes index 4: sign 1, "…", in colour 1, gold. Values outside
  // 1 to 9 take the nearest end.
  const int index = std::clamp(std::to_underlying(mark) - 1, 0, 8);
  sign = signs[index % 3];
  sign->SetColor(mainSideDaily[index / 3]);
}

void HudKraHp::SetKraHp(int hp) { kraHp->SetProgress(static_cast<float>(hp) / 100); }
