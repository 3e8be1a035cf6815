using Game.Save;

namespace Game.Battle;

// Skills that change something once, when they are learned, and never take it back. The gold rates begin anew with each battle.

/// <summary>Changes an attribute of the hero.</summary>
public sealed class SkillAlone9000040 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var attribute = GetStr("arrribute");
        if (attribute.Length == 0)
            return;
        Debug.LogFormat("attributeValue:{0}", attribute);
        GameLogic.Self?.m_EntityData.attribute.Excute(attribute);
    }
}

/// <summary>Changes an attribute of all pets that are there.</summary>
public class SkillAlone9000060 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var attribute = GetStr("attribute");
        if (attribute.Length == 0)
            return;
        Debug.LogFormat("attributeValue:{0}", attribute);
        foreach (var baby in GameLogic.Release.Entity.GetBabys())
            baby.m_EntityData.ExcuteAttributes(attribute);
    }
}

public sealed class SkillAlone9000080 : SkillAlone9000060;

/// <summary>Adds gold: a part of the player's harvest.</summary>
public sealed class SkillAlone9000070 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var ratio = GetFloat("ratio");
        Debug.LogFormat("value:{0}", ratio);
        GameLogic.Release.MapCreatorCtrl.AddBabyLevelGold((int)(ratio * LocalSave.Instance.mSaveData.mHarvest.gold));
    }
}

/// <summary>Lets bosses drop more gold.</summary>
public sealed class SkillAlone9000090() : GoldRate(static (map, ratio) => map.AddBossLevelGold(ratio));

/// <summary>Lets the wheel of fortune bring more gold.</summary>
public sealed class SkillAlone9000100() : GoldRate(static (map, ratio) => map.AddTurnTableGold(ratio));

/// <summary>Raises one of the battle's gold rates.</summary>
public abstract class GoldRate(Action<MapCreator, int> raise) : SkillAloneBase
{
    protected override void OnInstall()
    {
        var ratio = GetInt("ratio");
        Debug.LogFormat("value:{0}", ratio);
        raise(GameLogic.Release.MapCreatorCtrl, ratio);
    }
}
