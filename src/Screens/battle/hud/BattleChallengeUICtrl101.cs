using System.Numerics;
using Game.Battle;

namespace Screens.Battle;

/// <summary>The battle's screen for challenges in which enemies hide behind a veil around the hero.</summary>
public sealed partial class BattleChallengeUICtrl101 : BattleLevelUICtrl
{
    private ChallengeHideCtrl? hideCtrl;

    protected override void OnOpen()
    {
        base.OnOpen();
        if (!Run.Challenge_MonsterHide())
            return;
        hideCtrl ??= Singletons.Get<Templates>().Make("UIPanel/BattleUI/ChallengeHide").GetComponent<ChallengeHideCtrl>()!;
        // The veil lies over the fighters, but below all texts.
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

/// <summary>The veil that hides enemies. The part through which the hero sees moves with him.</summary>
public sealed class ChallengeHideCtrl : Component, ILateUpdate
{
    private EntityHero? hero;

    public void Init() => hero = GameLogic.Self;

    public void DeInit() => hero = null;

    public void OnPlayerMove(Vector3 position) => Transform.Position = Qel.Util.Utils.WorldToUIPoint(position);

    /// <summary>Follows the hero in each frame, since doors and falls move him too.</summary>
    void ILateUpdate.LateUpdate()
    {
        if (hero.Exists())
            OnPlayerMove(hero!.position);
    }

    protected override void Awake() => SceneObject.AddComponent<Hanging>();
}
