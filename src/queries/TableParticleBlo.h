/*
 * Finds particles by id or resource path, and tells which ones need special treatment.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableBuffViewParticleSetting.h"
#include "tables/TableCommonMaterial.h"
#include "tables/TableExceptNormalParticle.h"
#include "tables/TableParticle.h"

struct TableParticleBlo {
  static TableParticle* GetTableParticle(int particleId) { return tableParticleDao.GetById(particleId); }
  // The path is not the table's id, so this scans the rows, unlike the overload for an id.
  static TableParticle* GetTableParticle(std::string_view path) {
    return Find(tableParticleDao, &TableParticle::ResourceUrl, path);
  }
  static Rows<TableCommonMaterial> GetAllCommonMaterial() { return tableCommonMaterialDao.CacheList(); }

  // Ids of the particles that are not normal ones, gathered at the first call.
  static const std::vector<int>& GetExceptNormalParticles() {
    // A static local is filled once and then kept, so the table must be loaded before the first
    // call; rows added later do not show up.
    static const auto exceptNormalParticleIdCache =
        Each(tableExceptNormalParticleDao, &TableExceptNormalParticle::particleId);
    return exceptNormalParticleIdCache;
  }
  // A particle without a setting counts as 0 and gives false.
  static bool IsBuffViewParticleShowInSpecialCamera(int particleId) {
    return FieldOr(Find(tableBuffViewParticleSettingDao, &TableBuffViewParticleSetting::particleId, particleId),
                   &TableBuffViewParticleSetting::isShowInSpecialCamera, 0) > 0;
  }
};
