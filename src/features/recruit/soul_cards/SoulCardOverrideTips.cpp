/*
 * Fills the question that compares an incoming soul card with the worn one, and reports a yes.
 * SetItem shows both cards and keeps the incoming one, the callback and the index, which OnOk then
 * brings together.
 */
#include "features/recruit/soul_cards/SoulCardOverrideTips.h"

#include "features/recruit/soul_cards/SoulCardLook.h"
#include "protocol/hero.h"
#include "queries/TableHeroBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/pictures/ShowPicture.h"

void SoulCardOverrideTips::SetItem(const Card& incoming, const Card& worn, Confirmed confirmed, int index) {
  // Fills one side and returns the card's name for the question below; without a card or row the
  // name is empty and that side stays as it was.
  const auto show = [](const Card& card, TextureKit& icon, TextureKit& quality, Text& name, Text& property) {
    const auto* row = card ? TableHeroBlo::GetSoulCard(card->soulCardId) : nullptr;
    if (!row) return std::string();
    ShowPicture(icon, TextureType::ITEM, row->icon);
    ShowPicture(quality, TextureType::ITEM, SoulCardLook::Of(row->quality).ball);
    name.SetText(SoulCardLook::Name(*row));
    property.SetText(SoulCardLook::Property(*row, card->propValue, "<color=#BA5714FF>:+"));
    return name.GetText();
  };
  node.SetActive(true);
  leftInfo = incoming;
  callback = std::move(confirmed);
  posIndex = index;
  const std::string newName = show(incoming, *leftIcon, *leftQuality, *leftName, *leftProp);
  const std::string oldName = show(worn, *rightIcon, *rightQuality, *rightName, *rightProp);
  effectParent->SwitchEffect(UIEffectResId::EffectId_SoulCard_Arrow, true);
  effectParent->Show();
  oveerrideTips = T("soulCardOverride", newName, oldName);
}

void SoulCardOverrideTips::OnOk() {
  // Hidden before the callback runs, so that this can't hide what the callback shows.
  node.SetActive(false);
  callback(leftInfo, posIndex);
}
