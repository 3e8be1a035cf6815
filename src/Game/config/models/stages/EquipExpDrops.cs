using Game.Battle;

namespace TableTool;

/// <summary>The experience for equipment that monsters of a chapter leave behind.</summary>
public sealed partial class Stage_Level_stagechapterModel
{
    private readonly List<int> amounts = [];

    /// <summary>Draws what a monster of the running chapter drops. The next call fills the same list anew.</summary>
    public List<int> GetEquipExpDrop(int entityType)
    {
        amounts.Clear();
        var chapter = GetCurrentStageLevel();
        var isBoss = entityType == (int)EntityType.Boss;
        var rates = isBoss ? chapter?.ScrollRateBoss : chapter?.ScrollRate;
        if (DropWeightOne.Draw(rates) is { } pile)
            for (var i = 0; i < pile.Count; i++)
                amounts.Add(GameLogic.Random(pile.Min, pile.Max + 1));
        return amounts;
    }
}
