using Game.Save;

namespace Game.Battle;

/// <summary>The hero's wings, and the fashion that it brings into a battle.</summary>
public abstract partial class EntityBase
{
    public SceneObject? mWingobj { get; private set; }

    /// <summary>The row of the wings that the hero wears; -1 without wings.</summary>
    public int NowWingID { get; private set; } = -1;

    public void InitWingModel(int wingID)
    {
        if (wingID == NowWingID || m_Body is null || LocalModelManager.Instance.Wing.GetBeanById(wingID) is not { } row)
            return;
        RemoveWings();
        GameLogic.EffectGet("Game/chibang/" + row.ModelName, wings =>
        {
            if (wings is null)
                return;
            RemoveWings();
            if (m_Body is null)
            {
                wings.Destroy();
                return;
            }

            GameTools.SetParentNormal(wings.Transform, WeaponBase.GetWingNode(m_Body) ?? m_Body.Transform);
            GameUtility.ChangeChildLayer(wings, LayerManager.Player);
            mWingobj = wings;
            NowWingID = wingID;
        });
    }

    private void RemoveWings()
    {
        mWingobj?.Destroy();
        mWingobj = null;
        NowWingID = -1;
    }

    /// <summary>Gives a new body its wings, and the fashion that this battle began with.</summary>
    private void DressHero(string modelID)
    {
        var save = LocalSave.Instance;
        InitWingModel(WingsOf(modelID));
        if (save.SaiJiFashionID >= 0)
            GameLogic.MainPlayerChangeFashionInBattle(save.SaiJiFashionID, save.SaiJiFashionLv, save.SaiJiFashionCharIndex, isInit: true);
        else if (save.BattleIn is { SelfCurWearFashionID: >= 0 } run)
            GameLogic.MainPlayerChangeFashionInBattle(run.SelfCurWearFashionID,
                run.SelfCurWearFashionLv, run.SelfCurWearFashionCharIndex, isInit: true);
    }

    /// <summary>The wings that the player has chosen, else those that belong to the model.</summary>
    private static int WingsOf(string modelID)
    {
        var chosen = LocalSave.Instance.RunData.Head.UseHeadWing;
        return ValueHelper.IS_VALID(chosen) ? chosen : Wardrobe.WingsOf(modelID);
    }
}
