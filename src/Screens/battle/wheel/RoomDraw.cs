using Game.Battle;

namespace Screens.Battle;

/// <summary>Says at which field a wheel stops. That is drawn once for the room: to close the game while it turns is no way to turn it again.</summary>
/// <param name="name">Of the wheel.</param>
public sealed class RoomDraw(string name)
{
    private List<TurnTableData> left = [];
    private int turn;

    /// <param name="fields">In an order that is always the same.</param>
    public void Fill(List<TurnTableData> fields) => (left, turn) = ([.. fields], 0);

    /// <summary>The field of the next turn; null when all have been hit.</summary>
    public TurnTableData? Next()
    {
        if (left.Count == 0)
            return null;
        var field = left[Save.RoomChance.Offer($"{name}{turn++}", () => GameLogic.Random(1, left.Count + 1)) - 1];
        left.Remove(field);
        return field;
    }
}
