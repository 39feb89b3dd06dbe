/*
 * Collects what is needed to play a hero's skill: the skill itself, its releases, hit stops, and
 * the rows for hiding things meanwhile. Apart from the skill row, these are separate tables
 * indexed by skill id, so one skill can have several rows in each.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableSailorSkill.h"
#include "tables/TableSailorSkillExt.h"
#include "tables/TableSailorSkillRelease.h"
#include "tables/TableSailorSkillReleaseHitStop.h"
#include "tables/TableSailorSkillSceneHide.h"
#include "tables/TableSailorUltimateSkillHideLogic.h"

// Skills of the heroes in battle, as they are played.
struct TableSailorBlo {
  static TableSailorSkill* GetTableSailorSkill(int skillId) { return tableSailorSkillDao.GetById(skillId); }
  static Rows<TableSailorSkillRelease> GetTableSailorSkillReleasesBySkillId(int skillId) {
    return tableSailorSkillReleaseDao.GetByOneIndex(skillId);
  }
  static Rows<TableSailorUltimateSkillHideLogic> GetTableSailorUlimateSkillHideLogic(int skillId) {
    return tableSailorUltimateSkillHideLogicDao.GetByOneIndex(skillId);
  }
  static Rows<TableSailorSkillReleaseHitStop> GetTableSailorSkillReleaseHitStopBySkillId(int skillId) {
    return tableSailorSkillReleaseHitStopDao.GetByOneIndex(skillId);
  }
  static Rows<TableSailorSkillSceneHide> GetTableSailorSkillSceneHideBySkillId(int skillId) {
    return tableSailorSkillSceneHideDao.GetByOneIndex(skillId);
  }
  // The extension depends on the fashion worn as well as on the skill; of several rows for the
  // same pair the first is taken.
  static TableSailorSkillExt* GetTableSailorSkillExt(int skillId, int fashionId) {
    return First(tableSailorSkillExtDao.GetByTwoIndex(skillId, fashionId));
  }
};
