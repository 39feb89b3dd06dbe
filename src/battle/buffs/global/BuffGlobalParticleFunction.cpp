/*
 * Builds one particle cell for each effect in a global buff's row, and plays the cells at the camp
 * that the buff targets. The row's columns run in parallel, matched by index.
 */
#include "battle/buffs/global/BuffGlobalParticleFunction.h"

#include "battle/buffs/global/GlobalBuff.h"
#include "tables/TableBuffViewGlobal.h"

BuffGlobalParticleFunction::BuffGlobalParticleFunction(const GlobalBuff& ownBuff, const TableBuffViewGlobal& dictData)
    : ownBuff(ownBuff) {
  // A row without types or without offsets shows no effects.
  if (dictData.BuffParticleType.empty() || dictData.BuffParticleOffset.empty()) return;
  for (size_t i = 0; i < dictData.BuffParticle.size(); ++i) {
    // A column may be shorter than the list of effects: with three effects and one type, the
    // second and third count as BUFF_LAST.
    const auto at = [&]<class T>(std::span<const T> column, T other) { return i < column.size() ? column[i] : other; };
    const int when = at(dictData.BuffParticleType, std::to_underlying(BuffParticleType::BUFF_LAST));
    const int where = at(dictData.BuffParticleMountType, std::to_underlying(BuffParticleMountType::center));
    const std::string_view offset = at(dictData.BuffParticleOffset, std::string_view());
    buffParticleCells.push_back(BuffParticleCell::OfRow(when, where, dictData.BuffParticle[i], {}, offset));
  }
}

ParticleObj* BuffGlobalParticleFunction::PlayBuffCell(const BuffParticleCell& buffCell) {
  // The camp is read on each play, because this object is built in GlobalBuff::Init, before Mount
  // sets it.
  return buffCell.PlayAtCamp(ownBuff.targetCamp);
}
