/*
 * Finds name frames by ID, singly by a scan or all at once as a map.
 */
#pragma once
#include <map>

#include "base/Find.h"
#include "tables/TableNameFrame.h"

struct TableNameFrameBlo {
  static std::map<int, TableNameFrame*> GetAllDataDict() {  // of two rows with one id the first
    std::map<int, TableNameFrame*> frames;
    // emplace leaves a key that is already there alone; assigning through the index operator would
    // let the later row win.
    for (auto* frame : tableNameFrameDao) frames.emplace(frame->ID, frame);
    return frames;
  }
  static TableNameFrame* GetData(int id) { return Find(tableNameFrameDao, &TableNameFrame::ID, id); }
};
