/*
 * Looks up the table row of a union red packet.
 */
#pragma once
#include "tables/TableUnionRedPacket.h"

struct RedPacketBlo {
  static TableUnionRedPacket* GetRedPacketTable(int redPacketId) { return tableUnionRedPacketDao.GetById(redPacketId); }
};
