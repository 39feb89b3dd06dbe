/*
 * Picks the view data for a buff, taking the hero's costume into account. The model, material and
 * skin getters all go through Overridden, which tries the row for the buff and costume together
 * and then falls back on the buff's own row. Hit view and effect timer read the buff's row alone,
 * so a costume cannot change them. Summon and global views are separate tables with ids of their
 * own.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableBuffView.h"
#include "tables/TableBuffViewFashionExt.h"
#include "tables/TableBuffViewGlobal.h"
#include "tables/TableBuffViewSummon.h"

// How buffs look on a hero; what a costume overrides comes first, even where it is empty.
struct TableBuffBlo {
  static TableBuffView* GetTableBuffViewByBuffId(int buffId) { return First(tableBuffViewDao.GetByOneIndex(buffId)); }
  static Rows<TableBuffView> GetAllTableBuffView() { return tableBuffViewDao.CacheList(); }
  static TableBuffViewFashionExt* GetTableBuffViewFashionExt(int buffId, int costumeId) {
    return First(tableBuffViewFashionExtDao.GetByTwoIndex(buffId, costumeId));
  }
  static int GetBuffViewTransferModelId(int buffId, int costumeId) {
    return Overridden(buffId, costumeId, &TableBuffViewFashionExt::TransferTargetModelId,
                      &TableBuffView::TransferTargetModelId);
  }
  // A span does not own its elements; it must not outlive the data it was taken from.
  static std::span<const std::string_view> GetBuffViewMaterialTransInfo(int buffId, int costumeId) {
    return Overridden(buffId, costumeId, &TableBuffViewFashionExt::MaterialTransInfo,
                      &TableBuffView::MaterialTransInfo);
  }
  static std::span<const int> GetBuffViewSkinTransOnRender(int buffId, int costumeId) {
    return Overridden(buffId, costumeId, &TableBuffViewFashionExt::SkinTransOn, &TableBuffView::SkinTransOn);
  }
  static std::span<const int> GetBuffViewSkinTransOffRender(int buffId, int costumeId) {
    return Overridden(buffId, costumeId, &TableBuffViewFashionExt::SkinTransOff, &TableBuffView::SkinTransOff);
  }
  // Any positive value counts as yes; 0, a negative value or a missing row counts as no.
  static bool IsBuffViewIgnoreHitView(int buffId) {
    return FieldOr(GetTableBuffViewByBuffId(buffId), &TableBuffView::IsCancelHitView, 0) > 0;
  }
  static auto GetBuffEffectTimer(int buffId) {
    return FieldOr(GetTableBuffViewByBuffId(buffId), &TableBuffView::BuffEffectTimer, 0);
  }
  static TableBuffViewSummon* GetTableBuffViewSummon(int id) { return tableBuffViewSummonDao.GetById(id); }
  static TableBuffViewGlobal* GetTableBuffViewGlobal(int id) { return tableBuffViewGlobalDao.GetById(id); }

 private:
  // Both member pointers must have the same field type, since Field is deduced from the two of
  // them.
  template <class Field>
  static Field Overridden(int buffId, int costumeId, Field TableBuffViewFashionExt::* ofCostume,
                          Field TableBuffView::* ofBuff) {
    // The row's existence decides, not its content: a costume row with model id 0 gives 0, even if
    // the buff's own row says 1200. Overriding one field therefore means filling in the others in
    // that row too.
    if (const auto* costume = GetTableBuffViewFashionExt(buffId, costumeId)) return costume->*ofCostume;
    return FieldOr(GetTableBuffViewByBuffId(buffId), ofBuff, {});
  }
};
