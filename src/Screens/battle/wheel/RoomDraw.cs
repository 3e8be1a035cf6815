using Game.Battle;

namespace Screens.Battle;

/// <summary>
/// Says where the wheel of a room stops. Each turn is drawn and paid once: closing the game while the wheel turns neither gives
/// another turn nor takes one away.
/// </summary>
public sealed class RoomDraw
{
    private TurnTableData[] fields = [];

    /// <summary>How many turns have paid.</summary>
    public int Turns { get => Save.RoomChance["WheelTurns"]; set => Save.RoomChance["WheelTurns"] = value; }

    /// <param name="all">The fields, in an order that is always the same.</param>
    public void Fill(List<TurnTableData> all) => fields = [.. all];

    public TurnTableData Next => Field(Turns);

    public bool HasPaid(TurnTableData field) => Enumerable.Range(0, Turns).Any(turn => Field(turn) == field);

    private TurnTableData Field(int turn)
    {
        var number = Save.RoomChance.Offer($"WheelField{turn}", () => GameLogic.Random(1, fields.Length + 1));
        return fields[number - 1];
    }
}
