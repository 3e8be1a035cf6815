using System.Numerics;
using Game.Battle;

namespace Screens.Battle;

/// <summary>The screen of a challenge in which enemies hide: around the hero lies a veil.</summary>
public sealed partial class BattleChallengeUICtrl101 : BattleLevelUICtrl
{
    private ChallengeHideCtrl? hideCtrl;

    protected override void OnOpen()
    {
        base.OnOpen();
        if (!Run.Challenge_MonsterHide())
            return;
        hideCtrl ??= Singletons.Get<Templates>().Make("UIPanel/BattleUI/ChallengeHide").GetComponent<ChallengeHideCtrl>()!;
        // Over the fighters, but below all that has to be read.
        GameTools.SetParentNormal(hideCtrl.Transform, GameNode.m_HP);
        hideCtrl.SceneObject.SetActive(true);
        hideCtrl.Init();
    }

    protected override void OnClose()
    {
        base.OnClose();
        hideCtrl?.DeInit();
        hideCtrl?.SceneObject.SetActive(false);
    }
}

/// <summary>What the hero can see. It goes where he goes.</summary>
public sealed class ChallengeHideCtrl : Component, ILateUpdate
{
    private EntityHero? hero;

    public void Init() => hero = GameLogic.Self;

    public void DeInit() => hero = null;

    public void OnPlayerMove(Vector3 position) => Transform.Position = Qel.Util.Utils.WorldToUIPoint(position);

    /// <summary>Doors and falls move the hero as well as his feet do.</summary>
    void ILateUpdate.LateUpdate()
    {
        if (hero.Exists())
            OnPlayerMove(hero!.position);
    }
}
