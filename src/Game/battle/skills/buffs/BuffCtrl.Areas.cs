namespace Game.Battle;

/// <summary>
/// Buffs that areas give to those who stand in them. Areas often lie on each other, as the pieces of a trail do: whoever leaves one of
/// them keeps the buff until he has left the last.
/// </summary>
public sealed partial class BuffCtrl
{
    private readonly Dictionary<int, HashSet<object>> areas = [];

    /// <summary>Notes that an area gives the fighter a buff.</summary>
    public void EnterArea(object area, int buff)
    {
        if (!areas.TryGetValue(buff, out var areasWithBuff))
            areas[buff] = areasWithBuff = [];
        areasWithBuff.Add(area);
    }

    /// <summary>Ends the buff of an area that the fighter has left or that is gone, unless another area still gives it.</summary>
    public void LeaveArea(object area, [IdOf("Buff_alone")] int buff)
    {
        var areasWithBuff = areas.GetValueOrDefault(buff);
        areasWithBuff?.Remove(area);
        if (areasWithBuff is not { Count: > 0 } && FindRow(buff) is { } row)
            EndUnlessKept(row.BuffID);
    }
}
