namespace Game.Save;

/// <summary>The skills that a window has offered, so that it offers the same when it opens again: three for each of three gods.</summary>
public sealed partial class LocalSave
{
    private const int Offered = 3;

    /// <summary>The slots that hold the gods; the three before each hold the skills.</summary>
    private static readonly int[] godSlots = [PlayerSlot.OfferedGod, PlayerSlot.OfferedGod2, PlayerSlot.OfferedGod3];

    /// <summary>Set while the player may take one of the skills on offer.</summary>
    public bool IsCanLearnSkill { get; set; }

    public void SetSkillChooseGod(int type)
    {
        foreach (var slot in godSlots)
            if (CustomData[slot] < 1)
            {
                SetCustomData(slot, type);
                return;
            }
    }

    public int GetSkillChooseGod(int type) => FindGod(type) > 0 ? type : -1;

    public void CleanSkillChooseGod()
    {
        foreach (var slot in godSlots)
            SetCustomData(slot, -1);
    }

    public void SetSkillChoose(int type, int index, int skill)
    {
        var god = FindGod(type);
        if (god < 0)
            SetCustomData(god = godSlots[0], type);
        if (index is >= 0 and < Offered)
            SetCustomData(god - Offered + index, skill);
    }

    public int GetSkillChoose(int type, int index) => FindGod(type) is > 0 and var god && index is >= 0 and < Offered ? CustomData[god - Offered + index] : -1;

    public void CleanSkillChoose()
    {
        foreach (var god in godSlots)
            for (var index = 0; index < Offered; index++)
                SetCustomData(god - Offered + index, -1);
    }

    private int FindGod(int type) => Array.Find(godSlots, slot => CustomData[slot] == type) is > 0 and var found ? found : -1;
}
