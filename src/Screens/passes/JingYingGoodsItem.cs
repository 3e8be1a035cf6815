using System.Collections.Frozen;
using System.Numerics;

namespace Screens.Passes;

/// <summary>One gift of the elite pass. A tap claims it; when it can't be claimed, a tap tells what it holds.</summary>
public sealed partial class JingYingGoodsItem : Component
{
    [View] private ButtonCtrl mBtn = null!;
    [View] private SceneObject BgImage = null!, BgImage2 = null!, GetObj = null!;
    [View] private Image IconImage = null!;
    [View] private RectTransform LockObj = null!;
    [View] private RedNodeCtrl mRedNode = null!;

    private static readonly Vector2 freeLockPosition = new(81.2f, -30.2f), eliteLockPosition = new(133, 25);

    /// <summary>The lights of the great gifts, by their pictures.</summary>
    private static readonly FrozenDictionary<string, int> lights = new Dictionary<string, int>
    {
        ["JingYing43"] = 10008197,
        ["JingYing50"] = 10008310,
        ["JingYing52"] = 10008311,
    }.ToFrozenDictionary();

    private readonly EffectLoader claimEffect = new(), shineEffect = new();

    public void Show(PassLevel level, bool isFree, Action<PassLevel, bool, Transform> showContents)
    {
        var elite = PassKind.Elite;
        var isTaken = elite.IsTaken(level, isFree);
        var isOpen = elite.IsReached(level) && (isFree || elite.HasPaidLane);
        BgImage.SetActive(!isFree);
        BgImage2.SetActive(isFree);
        var icon = ElitePass.Icon(level, Save.Badges.PassEdition, isFree) ?? "";
        SpriteManager.GetUICommon(icon, IconImage);
        if (lights.TryGetValue(icon, out var light))
            shineEffect.PlayUIEffect(light, IconImage.Transform);
        else
            shineEffect.StopLoad();
        GetObj.SetActive(isTaken);
        LockObj.SceneObject.SetActive(!isOpen);
        LockObj.AnchoredPosition = isFree ? freeLockPosition : eliteLockPosition;
        mRedNode.ShowWarning(isOpen && !isTaken);
        mBtn.onClick = () =>
        {
            if (isTaken || !isOpen)
                showContents(level, isFree, Transform);
            else
                AskToClaim(level, isFree);
        };
    }

    public void PlayClaim([IdOf("Fx_fx")] int effectID) => claimEffect.PlayUIEffect(effectID, IconImage.Transform);

    public void Release()
    {
        claimEffect.StopLoad();
        shineEffect.StopLoad();
    }

    private void AskToClaim(PassLevel level, bool isFree)
    {
        var gifts = ElitePass.Gifts(level, Save.Badges.PassEdition, isFree).Rewards();
        JingYingUICtrl.Ask(Text("领取奖励"), () => Claim(level, isFree), gifts);
    }

    private void Claim(PassLevel level, bool isFree)
    {
        if (PassKind.Elite.IsTaken(level, isFree))
            return;
        SoundManager.Instance?.PlayUI(Sounds.Claim);
        Save.base_lg.Passport_GetReward(isFree, level.ID);
        ServerWait.HoldPresses(SceneObject.GetComponentInParent<JingYingItem>()!.SceneObject); // a button claims both gifts of the level
    }
}
