/*
 * Feeds a thousand made-up pairs to three components for long content: table rows, a searchable
 * list and a list of tiles. The pairs are built once when the module loads, and all three take the
 * pair name as key. The table and the tiles report what was opened to one shared output at the
 * top, while the search section keeps its own text, choice and stars.
 */
import { Star } from 'lucide-react';
import { useState } from 'react';
import { PairCell } from '#blocks/pairs/PairCell';
import { formatPrice } from '#core/format/prices';
import { Figure } from '#ui/Figure';
import { IconButton } from '#ui/IconButton';
import { LongList } from '#ui/LongList';
import { LongTableRows } from '#ui/LongTableRows';
import { PressableRow } from '#ui/PressableRow';
import { PressableTile } from '#ui/PressableTile';
import { SearchList } from '#ui/SearchList';
import { Table } from '#ui/Table';
import { upTo } from '#ui/upTo';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

const COINS = ['BTC', 'ETH', 'SOL', 'LINK', 'XRP', 'ADA', 'AVAX', 'DOGE', 'BNB', '1000PEPE'];
/**
 * The coins repeat every ten entries, so from index 10 on the index goes into the name to keep it
 * unique, as the keys require: index 1 is ETHUSDT and index 11 is ETH11USDT. Adding 1 to the
 * divisor keeps index 0 from dividing by zero; it gets 64218.4, and index 1 gets 32109.2.
 */
const PAIRS = upTo(1000).map((index) => ({
  pair: `${COINS[index % COINS.length]}${index < COINS.length ? '' : index}USDT`,
  price: 64218.4 / (index + 1),
}));

/**
 * In the tile list every seventh entry, starting with index 0, has a second line of text. Heights
 * thus vary although rowHeight names a single number, 40.
 */
export function LongLists() {
  const say = useSay();
  // Written by both the table and the tiles, so the output names whichever was opened last. While
  // it holds no pair, the output falls back to the text with the count.
  const [opened, setOpened] = useState('');
  return (
    <>
      <Section title="Long table">
        <output className="sm mu">{opened || say('1000 pair', '1000 pairs')}</output>
        <div className="bleed long-sample">
          <Table label={say('Semua pair', 'All pairs')}>
            <thead>
              <tr>
                <th>Pair</th>
                <th className="r">{say('Harga', 'Price')}</th>
              </tr>
            </thead>
            <tbody>
              <LongTableRows items={PAIRS} keyOf={({ pair }) => pair}>
                {({ pair, price }) => (
                  <PressableRow head={<PairCell pair={pair} />} onOpen={() => setOpened(pair)}>
                    <td className="r">{formatPrice(price)}</td>
                  </PressableRow>
                )}
              </LongTableRows>
            </tbody>
          </Table>
        </div>
      </Section>
      <Search />
      <Section title="Long list">
        <div className="bleed long-sample scroll">
          <LongList label={say('Semua berita', 'All news')} items={PAIRS} keyOf={({ pair }) => pair} rowHeight={40}>
            {({ pair }, index) => (
              <PressableTile
                className="long-entry"
                label={say(`Baca tentang ${pair}`, `Read about ${pair}`)}
                onOpen={() => setOpened(pair)}
              >
                {pair}
                {index % 7 === 0 && <p className="sm mu">{say('Baris ini lebih tinggi.', 'This one is higher.')}</p>}
              </PressableTile>
            )}
          </LongList>
        </div>
      </Section>
    </>
  );
}

/**
 * Filters on each render from the text in state; no second list is stored that could fall behind.
 * SearchList gets the matches and passes a tabIndex to each row, which the star button has to take
 * over.
 */
function Search() {
  const say = useSay();
  // Kept as typed, so the field shows exactly what the reader entered. Only the comparison trims
  // it and makes it upper case, as the pair names are: ' eth1 ' finds ETH11USDT, and spaces alone
  // match everything.
  const [search, setSearch] = useState('');
  // Holds the key and not the item or its position, so the choice survives a search that hides its
  // row and is marked again when the row returns.
  const [chosen, setChosen] = useState('ETHUSDT');
  // Independent of the chosen pair. A press removes a pair that is in the list and appends one
  // that is not, with a new array either way, since React would skip the update for the same one.
  const [stars, setStars] = useState<readonly string[]>(['BTCUSDT']);
  return (
    <Section title="Search list">
      <output className="sm mu">{chosen}</output>
      <div className="search-sample">
        <SearchList
          label={say('Cari pair', 'Find a pair')}
          search={search}
          onSearch={setSearch}
          items={PAIRS.filter(({ pair }) => pair.includes(search.trim().toUpperCase()))}
          keyOf={({ pair }) => pair}
          chosenKey={chosen}
          onChoose={({ pair }) => setChosen(pair)}
          columns={
            <>
              <th>Pair</th>
              <th className="r">{say('Harga', 'Price')}</th>
              <th style={{ width: 60 }}>
                <span className="vh">{say('Favorit', 'Favourite')}</span>
              </th>
            </>
          }
          empty={say(`Tidak ada pair “${search}”.`, `No pair “${search}”.`)}
        >
          {({ pair, price }, tabIndex) => (
            <>
              <th scope="row">
                <PairCell pair={pair} quote />
              </th>
              <td className="r">
                <Figure text={formatPrice(price)} />
              </td>
              <td className="r">
                <IconButton
                  icon={Star}
                  tabIndex={tabIndex}
                  label={say(`Favorit ${pair}`, `Favourite ${pair}`)}
                  pressed={stars.includes(pair)}
                  onClick={() =>
                    setStars(stars.includes(pair) ? stars.filter((star) => star !== pair) : [...stars, pair])
                  }
                />
              </td>
            </>
          )}
        </SearchList>
      </div>
    </Section>
  );
}
