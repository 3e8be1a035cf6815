namespace Screens.Tribe;

/// <summary>Hands over what the player has won, one thing after the other.</summary>
public sealed partial class ShowGetRewardUICtrl() : RewardListUICtrl(WindowID.WindowID_ShowGetReward)
{
    private const int Sound = 1060138, OpeningEffect = 10008440;
    private const int PetPiece = 2, Hammer = 40002, Epic = 5;
    private const float Pause = 0.1f;

    [View] private Transform EffectTran = null!;

    private readonly EffectLoader effect = new();

    protected override void OnOpen()
    {
        SoundManager.Instance?.PlayUI(Sound);
        effect.PlayUIEffect(OpeningEffect, EffectTran);
        Show(ShowLieRewardProxy.Given?.RewardDataList ?? []);
        var handing = mSequencePool.Get().RealTime();
        foreach (var (cell, thing) in Cells.Shown.Zip(Shown).ToArray())
        {
            cell.SceneObject.SetActive(false);
            handing.Call(() =>
            {
                cell.SceneObject.SetActive(true);
                if (LightOf(thing) is > 0 and var light)
                    cell.PlayXiYouEffect(light);
            }).Wait(Pause);
        }
    }

    protected override void OnClose()
    {
        base.OnClose();
        effect.StopLoad();
        foreach (var cell in Cells.Shown)
            cell.DestroyEffect();
    }

    /// <summary>Rare things shine.</summary>
    private static int LightOf(LocalSave.RewardData thing) => thing.type != 0 || LocalModelManager.Instance.Equip_equip.GetBeanById(thing.id) is not { } row ? 0
        : row.PropType == PetPiece ? 10008205 : thing.id == Hammer ? 10008204 : row is { PropType: 0, Quality: >= Epic } ? 10008203 : 0;
}
