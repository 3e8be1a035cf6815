/*
 * Prices the next card by the row fakerid, which moves on as count grows.
 */
using Game.App;

namespace Game.Save;

public sealed partial class LocalSave
{
    public sealed partial class FakeCardCost
    {
        private const string Table = "Skill_slotoutcost";

        public void InitCount(int drawn)
        {
            count = drawn;
            // After 4 draws the next card is the fifth, so row 5 applies.
            fakerid = drawn + 1;
            Refresh();
            Notice.Send(NotifyConst.MainUI.MainUI_CardRedCountUpdate);
        }

        public void AddCount()
        {
            count++;
            // Compares after counting, so the draw that reaches LowerLimit already moves to the
            // next row.
            if (Instance.GetTableRowData(Table, fakerid) is { } row && count >= row.GetInt("LowerLimit", -1))
                fakerid++;
            Refresh();
        }

        public int GetCost() => Instance.GetTableRowData(Table, fakerid)?.GetInt("CoinCost", -1) ?? 0;

        /// <summary>
        /// Here the row id is a level, not the player's place.
        /// </summary>
        public static int[]? GetLevelCost(int level) => Instance.GetTableRowData(Table, level)?.GetNumbers("LevelUpCost");

        public int GetNeedLevel() => Instance.GetTableRowData(Table, fakerid)?.GetInt("NeedLevel", -1) ?? 0;
    }
}
