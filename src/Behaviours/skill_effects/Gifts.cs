using Game.Save;

namespace Game.Battle;

// Effects that change the battle when they are learned, for good. The gold rates begin anew with each battle.

/// <summary>An attribute for the hero.</summary>
public sealed class SkillAlone9000040 : SkillAloneBase
{
    protected override void OnInstall() => GameLogic.Self?.m_EntityData.attribute.Excute(GetStr("arrribute"));
}

/// <summary>An attribute for all pets that are there.</summary>
public class SkillAlone9000060 : SkillAloneBase
{
    protected override void OnInstall()
    {
        foreach (var baby in GameLogic.Release.Entity.GetBabys())
            baby.m_EntityData.ExcuteAttributes(GetStr("attribute"));
    }
}

public sealed class SkillAlone9000080 : SkillAlone9000060;

/// <summary>Gold as a part of the player's harvest.</summary>
public sealed class SkillAlone9000070 : SkillAloneBase
{
    protected override void OnInstall() =>
        GameLogic.Release.MapCreatorCtrl.AddBabyLevelGold((int)(GetFloat("ratio") * LocalSave.Instance.mSaveData.mHarvest.gold));
}

/// <summary>More gold from bosses.</summary>
public sealed class SkillAlone9000090 : SkillAloneBase
{
    protected override void OnInstall() => GameLogic.Release.MapCreatorCtrl.AddBossLevelGold(GetInt("ratio"));
}

/// <summary>More gold from the wheel.</summary>
public sealed class SkillAlone9000100 : SkillAloneBase
{
    protected override void OnInstall() => GameLogic.Release.MapCreatorCtrl.AddTurnTableGold(GetInt("ratio"));
}
