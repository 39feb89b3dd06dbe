/*
 * Shows one item to gather, with its progress already put into words by the caller.
 */
#include "features/home_land/tasks/HomeNewbieOVCell.h"

#include "tables/TableItem.h"
#include "ui/pictures/ShowPicture.h"

static Class<HomeNewbieOVCell> homeNewbieOVCellEntry{"HomeNewbieOVCell"};

void HomeNewbieOVCell::SetHomeNewbieOVCell(int itemId, const std::string& description, const std::string& progress,
                                           bool isFinish) {
  // An unknown item leaves the icon as it was, while the texts and the sign are still set.
  if (const auto* item = tableItemDao.GetById(itemId)) {
    ShowPicture(*itemIcon, TextureType::ITEM, item->icon);
  }
  taskDescription = description;
  progressText = progress;
  finishSign.SetActive(isFinish);
}
