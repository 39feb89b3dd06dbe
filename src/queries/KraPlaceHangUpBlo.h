/*
 * Reads the chapters and tollgates of the Kra places, by id, as whole tables, or by a chapter's
 * links to its neighbour and its scene.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableKraPlaceChapter.h"
#include "tables/TableKraPlaceTollgate.h"

// Places of the Kra sea where ships sail while the player rests.
struct KraPlaceHangUpBlo {
  static TableKraPlaceChapter* GetTableKraPlaceChapterById(int id) { return tableKraPlaceChapterDao.GetById(id); }
  // Last means previous here: if chapter 3 has nextChapterId 4, asking for 4 gives chapter 3. A
  // chapter that no other leads to gives null.
  static TableKraPlaceChapter* GetTableKraPlaceLastChapterById(int chapterId) {
    return Find(tableKraPlaceChapterDao, &TableKraPlaceChapter::nextChapterId, chapterId);
  }
  static TableKraPlaceChapter* GetTableKraPlaceChapterBySceneId(int sceneId) {
    return Find(tableKraPlaceChapterDao, &TableKraPlaceChapter::belongSceneMapId, sceneId);
  }
  static Rows<TableKraPlaceChapter> GetAllTableKraPlaceChapter() { return tableKraPlaceChapterDao.CacheList(); }
  static TableKraPlaceTollgate* GetTableKraPlaceTollgateById(int id) { return tableKraPlaceTollgateDao.GetById(id); }
  static Rows<TableKraPlaceTollgate> GetAllTableKraPlaceTollgate() { return tableKraPlaceTollgateDao.CacheList(); }
};
