using Game.Battle;

namespace Screens.Battle;

/// <summary>
/// Draws and stores where the wheel of a room stops. So each turn is drawn and paid only once, even if the player closes the game
/// while the wheel turns.
/// </summary>
public sealed class RoomDraw
{
    private TurnTableData[] fields = [];

    /// <summary>How many turns have paid.</summary>
    public int PaidTurns { get => Save.RoomChance["WheelTurns"]; set => Save.RoomChance["WheelTurns"] = value; }

    public TurnTableData Next => FieldOfTurn(PaidTurns);

    /// <summary>Sets the fields, in an order that is always the same.</summary>
    public void SetFields(List<TurnTableData> allFields) => fields = [.. allFields];

    public bool HasPaid(TurnTableData field) => Enumerable.Range(0, PaidTurns).Any(turn => FieldOfTurn(turn) == field);

    private TurnTableData FieldOfTurn(int turn)
    {
        var number = Save.RoomChance.DrawOnce($"WheelField{turn}", () => GameLogic.Random(1, fields.Length + 1));
        return fields[number - 1];
    }
}
