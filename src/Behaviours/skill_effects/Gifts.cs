using Game.Save;

namespace Game.Battle;

// Skills that change something once, when they are learned, and never take it back. The gold rates begin anew with each battle.

/// <summary>Changes an attribute of the hero.</summary>
public sealed class SkillAlone9000040 : SkillAloneBase
{
    protected override void OnInstall() => GameLogic.Self?.m_EntityData.attribute.Excute(GetStr("arrribute"));
}

/// <summary>Changes an attribute of all pets that are there.</summary>
public class SkillAlone9000060 : SkillAloneBase
{
    protected override void OnInstall()
    {
        foreach (var baby in GameLogic.Release.Entity.GetBabys())
            baby.m_EntityData.ExcuteAttributes(GetStr("attribute"));
    }
}

public sealed class SkillAlone9000080 : SkillAlone9000060;

/// <summary>Adds gold: a part of the player's harvest.</summary>
public sealed class SkillAlone9000070 : SkillAloneBase
{
    protected override void OnInstall() =>
        GameLogic.Release.MapCreatorCtrl.AddBabyLevelGold((int)(GetFloat("ratio") * LocalSave.Instance.mSaveData.mHarvest.gold));
}

/// <summary>Lets bosses drop more gold.</summary>
public sealed class SkillAlone9000090 : SkillAloneBase
{
    protected override void OnInstall() => GameLogic.Release.MapCreatorCtrl.AddBossLevelGold(GetInt("ratio"));
}

/// <summary>Lets the wheel of fortune bring more gold.</summary>
public sealed class SkillAlone9000100 : SkillAloneBase
{
    protected override void OnInstall() => GameLogic.Release.MapCreatorCtrl.AddTurnTableGold(GetInt("ratio"));
}
