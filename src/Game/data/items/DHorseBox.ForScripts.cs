namespace ClientLogic.Data;

public sealed partial class DHorseBox
{
    /// <summary>A mount that is not valid when the player does not own it.</summary>
    public HorseInfo FindHorseInfo(int horse_id)
    {
        probe.HorseID = horse_id;
        return HorseList.FindItem(probe);
    }

    /// <summary>The place of the mount in the list, or -1 when it is full.</summary>
    public int AddHorseInfo(HorseInfo source) => HorseList.Add(source);

    public void RemoveHorseInfo(int horse_id) => FindHorseInfo(horse_id).CleanUp();
}
