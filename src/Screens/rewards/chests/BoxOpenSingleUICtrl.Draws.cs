using Game.App;
using Screens.Shared;

namespace Screens.Rewards;

/// <summary>The player draws once with the large button, five or ten times with the others, and once for a video.</summary>
public sealed partial class BoxOpenSingleUICtrl
{
    private const string DontAsk = "Ingore_BoxOpenSigle_Tips";

    [View] private BoxOpenSingleRetryCtrl mRetryCtrl = null!;
    [View] private ButtonCtrl mButtenFive = null!, mButtenTen = null!, mYaoShiTen = null!,
        VideoTipsSureBtn = null!, VideoTipsAdBtn = null!, VideoTipsBgClose = null!;
    [View] private SceneObject VideoTipsParent = null!;
    [View] private Label VideoTipsTitle = null!, VideoTipsDesc = null!, VideoSkipText = null!, VideoCostText = null!, VideoAdText = null!;

    private Sheet videoSheet = null!;
    private bool canClick; // false while the chest opens

    private void InitDraws()
    {
        videoSheet = new(VideoTipsParent, VideoTipsBgClose);
        mRetryCtrl.onRetry = DrawAgain;
        mButtenFive.onClick = () => Ask(Currency.Diamonds, chest.FivePrice, chest.DrawFive);
        mButtenTen.onClick = () => Ask(Currency.Diamonds, chest.TenPrice, () => chest.DrawTen(forKeys: false));
        mYaoShiTen.onClick = () => Ask(chest.Keys, TenKeys, () => chest.DrawTen(forKeys: true));
        VideoTipsSureBtn.onClick = () =>
        {
            videoSheet.Close();
            AskToDrawAgain(isSure: true);
        };
        VideoTipsAdBtn.onClick = () =>
        {
            if (!canClick || Save.Videos.SecondsTo(chest.Video) != 0)
                return;
            videoSheet.Close();
            Wish(() => Save.base_lg.ViewVideoStart(chest.Video, 1));
        };
    }

    private void CloseDraws()
    {
        videoSheet.Close();
        mRetryCtrl.OnClose();
    }

    private void ShowBar() => mRetryCtrl.Init(chest, transfer.GetCurrentDiamond());

    private void DrawAgain()
    {
        if (!canClick || transfer.retry_callback is null)
            return;
        if (chest.HasVideo)
            OfferVideo();
        else
            AskToDrawAgain();
    }

    /// <param name="isSure">Whether the player has just read the price, and need not be asked again.</param>
    private void AskToDrawAgain(bool isSure = false)
    {
        if (chest.IsFree)
            Ask(Currency.Diamonds, 0, Draw, isSure);
        else if (chest.KeyCount > 0)
            Ask(chest.Keys, 1, Draw, isSure);
        else
            Ask(Currency.Diamonds, transfer.GetCurrentDiamond(), Draw, isSure);

        void Draw() => transfer.retry_callback?.Invoke();
    }

    private void OfferVideo()
    {
        VideoTipsTitle.Text = Text("祈祷");
        VideoTipsDesc.Text = Text("是否观看祭司祈祷广告？");
        VideoAdText.Text = Text("商店_免费抽取");
        VideoSkipText.Text = Save.Videos.SkipText();
        LocalSave.RewardData cost = chest.KeyCount > 0
            ? new((int)PropType.eCurrency, chest.Keys, 1)
            : new((int)PropType.eCurrency, Currency.Diamonds, transfer.GetCurrentDiamond());
        VideoCostText.Text = Prices.Write([cost]);
        videoSheet.Open();
    }

    /// <summary>Asks for a price, and draws. Diamonds that are missing can be bought; of keys the player reads what they are.</summary>
    private void Ask(int currency, int amount, Action draw, bool isSure = false)
    {
        if (!canClick)
            return;
        if (Save.CurrencyData[currency] < amount)
        {
            if (currency == Currency.Diamonds)
                OpenShopSingle();
            else
                CommonNews.Explain(currency);
        }
        else if (isSure)
            Wish(draw);
        else
            OpenPrayTipsPanel(() => Wish(draw), currency, amount);
    }

    /// <summary>Makes sure that the player wants to pay, unless he said that he always does.</summary>
    private static void OpenPrayTipsPanel(Action callback, int currency, int amount)
    {
        if (amount < 1 || Singletons.Get<SettingsStore>().GetInt(DontAsk) != 0 || !GameConfig.IsShowAllLang)
            callback();
        else
            WindowUI.Ask(new()
            {
                content = Text("是否花费%s1，开始祈祷？", Text("货币图标大小", amount, currency, 30)),
                IngoreStr = DontAsk,
                callback = callback,
                PanelPosZ = -200,
            });
    }

    /// <summary>Lets the server draw, while the chest holds its breath.</summary>
    private void Wish(Action draw)
    {
        canClick = false;
        isBoxOpening = false;
        draw();
        var clip = Tables.Config_config.GetBeanById(chest.Clip);
        chestModel?.Clip = clip?.Notes is { Length: > 0 } name ? name : "Idle";
        mSequencePool.After(clip?.Value ?? 0, () =>
        {
            canClick = true;
            chestModel?.Clip = "Idle";
        });
    }
}
