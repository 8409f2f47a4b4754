#pragma once

class PracticeRealm;

// Puts up for sale what players without a client offer: some of everything that is traded.
void StockMarket(PracticeRealm& realm);
