using Game.Battle;

namespace Game.Save;

/// <summary>
/// Drops in a fixed order. Each row of the table Drop_FakeDrop serves for some draws, and names the row that follows. The save file keeps
/// where the player is.
/// </summary>
public sealed partial class LocalSave
{
    /// <summary>How often a card is drawn again, when the player needs no more of the one that was drawn.</summary>
    private const int MaxDraws = 100;

    /// <summary>The player's place in an order of drops.</summary>
    public abstract class FakeDrop : LocalSaveBase
    {
        public int count; // draws from the current row so far

        protected static Drop_FakeDrop? FindRow(int id) => LocalModelManager.Instance.Drop_FakeDrop.GetBeanById(id);

        protected static List<DropData> Roll(Drop_FakeDrop row) => LocalModelManager.Instance.Drop_Drop.GetDropList(row.DropID);

        /// <summary>Counts a draw from a row and says which one is next.</summary>
        protected int Step(int id)
        {
            count++;
            if (FindRow(id) is not { } row || count < row.RandNum)
                return id;
            count = 0;
            return row.JumpDrop;
        }
    }

    /// <summary>The equipment that chapters drop. Each chapter has an order of its own, which begins anew with the chapter.</summary>
    public sealed class FakeStageDrop : FakeDrop
    {
        public int stage = -1, fakerid = -1;

        /// <summary>Draws the next drops; null for a chapter without an order.</summary>
        public List<DropData>? GetDropList()
        {
            var chapter = GameLogic.Hold.BattleData.Level_CurrentStage;
            var first = FirstRow(chapter);
            if (first == 0)
                return null;
            UpdateStage(chapter, first);
            var row = FindRow(fakerid);
            fakerid = Step(fakerid);
            Refresh();
            return row is null ? [] : Roll(row);
        }

        /// <summary>Draws what a chapter drops first, and counts nothing.</summary>
        [ForScripts]
        public List<DropData>? GetDropList(int levelCurrentStage) => FindRow(FirstRow(levelCurrentStage)) is { } row ? Roll(row) : null;

        public void UpdateStage(int newStage, int first)
        {
            if (stage == newStage)
                return;
            stage = newStage;
            count = 0;
            fakerid = first;
            Refresh();
        }

        private static int FirstRow(int chapter) => Chapters.GetBeanByChapter(chapter)?.EquipDropID ?? 0;
    }

    /// <summary>The order in which cards are drawn.</summary>
    public sealed partial class DropCard : FakeDrop
    {
        private const int FirstCardRow = 1001;

        public int dropid = FirstCardRow;
    }

    /// <summary>The equipment from the silver box. Its place is not kept: the order begins anew with each start of the game.</summary>
    public sealed class BoxDropEquip : FakeDrop
    {
        public int stage = -1, dropid;

        [ForScripts]
        public DropData? GetRandom()
        {
            UpdateStage();
            if (FindRow(dropid) is not { } row)
                return null;
            dropid = Step(dropid);
            Refresh();
            return Roll(row).FirstOrDefault();
        }

        [ForScripts]
        public void UpdateStage()
        {
            var chapter = Instance.Progress.Chapter();
            if (stage == chapter)
                return;
            stage = chapter;
            count = 0;
            dropid = LocalModelManager.Instance.Box_SilverBox.GetBeanById(chapter)?.SingleDrop ?? 0;
            Refresh();
        }
    }

    /// <summary>How many cards were bought, and the row with the price of the next one.</summary>
    public sealed partial class FakeCardCost : LocalSaveBase
    {
        public int count;
        public int fakerid = 1;
    }
}
