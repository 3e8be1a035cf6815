using Game.Battle;

namespace Screens.Battle;

/// <summary>Says at which field a wheel stops. That is drawn once for the room: to close the game while it turns is no way to turn it again.</summary>
/// <param name="name">Of the wheel.</param>
public sealed class RoomDraw(string name)
{
    private List<TurnTableData> left = [];
    private int turn;

    /// <summary>Where the wheel stops now; null before its first turn, and when all fields have been hit.</summary>
    public TurnTableData? Field { get; private set; }

    /// <param name="fields">In an order that is always the same.</param>
    public void Fill(List<TurnTableData> fields) => (left, turn, Field) = ([.. fields], 0, null);

    /// <summary>Draws the field of the next turn.</summary>
    public void Draw()
    {
        Field = null;
        if (left.Count == 0)
            return;
        Field = left[Save.RoomChance.Offer($"{name}{turn++}", () => GameLogic.Random(1, left.Count + 1)) - 1];
        left.Remove(Field);
    }
}
