using System.Numerics;
using Game.Battle;

namespace Screens.Battle;

/// <summary>The screen of a challenge in which enemies hide: around the hero lies a veil.</summary>
public sealed partial class BattleChallengeUICtrl101 : BattleLevelUICtrl
{
    private ChallengeHideCtrl? mHideCtrl;

    protected override void OnOpen()
    {
        base.OnOpen();
        if (!Run.Challenge_MonsterHide())
            return;
        mHideCtrl ??= Singletons.Get<Templates>().Make("UIPanel/BattleUI/ChallengeHide").GetComponent<ChallengeHideCtrl>()!;
        // Over the fighters, but below all that has to be read.
        GameTools.SetParentNormal(mHideCtrl.Transform, GameNode.m_HP);
        mHideCtrl.SceneObject.SetActive(true);
        mHideCtrl.Init();
    }

    protected override void OnClose()
    {
        base.OnClose();
        mHideCtrl?.DeInit();
        mHideCtrl?.SceneObject.SetActive(false);
    }
}

/// <summary>What the hero can see. It goes where he goes.</summary>
public sealed class ChallengeHideCtrl : Component, ILateUpdate
{
    private EntityHero? hero;

    public void Init() => hero = GameLogic.Self;

    public void DeInit() => hero = null;

    public void OnPlayerMove(Vector3 place) => Transform.Position = Qel.Util.Utils.WorldToUIPoint(place);

    /// <summary>Doors and falls move him as well as his feet.</summary>
    void ILateUpdate.LateUpdate()
    {
        if (hero.Exists())
            OnPlayerMove(hero!.position);
    }
}
