namespace Game.Save;

/// <summary>The skills that a window has offered, so that it offers the same when it opens again: three for each of three gods.</summary>
public sealed class OfferedSkills(LocalSave save)
{
    private const int Offered = 3;

    /// <summary>The slots that hold the gods; the three before each hold the skills.</summary>
    private static readonly int[] godSlots = [PlayerSlot.OfferedGod, PlayerSlot.OfferedGod2, PlayerSlot.OfferedGod3];

    public void AddGod(int type)
    {
        foreach (var slot in godSlots)
            if (save.CustomData[slot] < 1)
            {
                save.SetCustomData(slot, type);
                return;
            }
    }

    public int GodOf(int type) => FindGod(type) > 0 ? type : -1;

    public void ForgetGods()
    {
        foreach (var slot in godSlots)
            save.SetCustomData(slot, -1);
    }

    public void Keep(int type, int index, int skill)
    {
        var god = FindGod(type);
        if (god < 0)
        {
            god = godSlots[0];
            save.SetCustomData(god, type);
        }

        if (index is >= 0 and < Offered)
            save.SetCustomData(god - Offered + index, skill);
    }

    public int SkillAt(int type, int index)
    {
        var god = FindGod(type);
        return god > 0 && index is >= 0 and < Offered ? save.CustomData[god - Offered + index] : -1;
    }

    public void ForgetSkills()
    {
        foreach (var god in godSlots)
            for (var index = 0; index < Offered; index++)
                save.SetCustomData(god - Offered + index, -1);
    }

    /// <summary>The slot that holds a god; -1 when he has offered nothing.</summary>
    private int FindGod(int type) => godSlots.FirstOrDefault(slot => save.CustomData[slot] == type, -1);
}
