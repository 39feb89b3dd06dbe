#pragma once
#include "tables/TableDiscountTicket.h"

struct TableDiscountTicketBlo {
  static TableDiscountTicket* GetTableDiscountTicketById(int id) { return tableDiscountTicketDao.GetById(id); }
};
