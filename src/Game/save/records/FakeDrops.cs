using Game.Battle;

namespace Game.Save;

/// <summary>
/// Drops that follow a script: a row of table Drop_FakeDrop counts for some draws, then the next one does. The save file keeps
/// the place.
/// </summary>
public sealed partial class LocalSave
{
    /// <summary>Cards, which can be drawn again when one is complete already.</summary>
    private const int MostDraws = 100;

    /// <summary>The place in such a script.</summary>
    public abstract class FakeDrop : LocalSaveBase
    {
        public int count; // draws from the current row

        protected static Drop_FakeDrop? Row(int id) => LocalModelManager.Instance.Drop_FakeDrop.GetBeanById(id);

        protected static List<DropData> Roll(Drop_FakeDrop row) => LocalModelManager.Instance.Drop_Drop.GetDropList(row.DropID);

        /// <summary>Counts a draw from a row and says which one is next.</summary>
        protected int Step(int id)
        {
            count++;
            if (Row(id) is not { } row || count < row.RandNum)
                return id;
            count = 0;
            return row.JumpDrop;
        }
    }

    /// <summary>The equipment that chapters drop. Another chapter begins its own script.</summary>
    public sealed class FakeStageDrop : FakeDrop
    {
        public int stage = -1, fakerid = -1;

        /// <summary>Null for a chapter without a script.</summary>
        public List<DropData>? GetDropList()
        {
            var chapter = GameLogic.Hold.BattleData.Level_CurrentStage;
            var first = First(chapter);
            if (first == 0)
                return null;
            UpdateStage(chapter, first);
            var row = Row(fakerid);
            fakerid = Step(fakerid);
            Refresh();
            return row is null ? [] : Roll(row);
        }

        /// <summary>What a chapter would drop first.</summary>
        [ForScripts]
        public List<DropData>? GetDropList(int levelCurrentStage) => Row(First(levelCurrentStage)) is { } row ? Roll(row) : null;

        public void UpdateStage(int newStage, int first)
        {
            if (stage == newStage)
                return;
            stage = newStage;
            count = 0;
            fakerid = first;
            Refresh();
        }

        private static int First(int chapter) => Chapters.GetBeanByChapter(chapter)?.EquipDropID ?? 0;
    }

    /// <summary>Draws of cards.</summary>
    public sealed partial class DropCard : FakeDrop
    {
        private const int First = 1001;

        public int dropid = First;
    }

    /// <summary>Equipment from the silver box. It begins anew with each start of the game.</summary>
    public sealed class BoxDropEquip : FakeDrop
    {
        public int stage = -1, dropid;

        [ForScripts]
        public DropData? GetRandom()
        {
            UpdateStage();
            if (Row(dropid) is not { } row)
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

    /// <summary>What the next card costs.</summary>
    public sealed partial class FakeCardCost : LocalSaveBase
    {
        public int count;
        public int fakerid = 1;
    }
}
