/*
 * Static ways to start a currency flight: two only send a notice with the details for a listener
 * to act on, while PlayKeyUse moves a key icon itself.
 */
using System.Numerics;
using Game.App;

namespace Screens.Home;

public sealed partial class CurrencyFlyCtrl
{
    public static void UseCurrency(CurrencyType type, long count, Vector3 endpos, Action? callback) =>
        Notice.Send(NotifyConst.UI_Currency.UseCurrency, new CurrencyUseStruct(type, count, endpos, callback));

    public static void GetCurrency(CurrencyType type, int count, Vector3 startpos) =>
        Notice.Send(NotifyConst.UI_Currency.GetCurrency, new CurrencyGetStruct(type, count, startpos));

    /// <summary>Meanwhile nothing can be touched.</summary>
    public static void PlayKeyUse(long count, Vector3 startpos, Vector3 endpos, Action? onFinish)
    {
        WindowUI.ShowMask(true);
        var icon = GetObject(CurrencyType.Key, startpos, amount: 0, isReward: false);
        Tweens.New().InRealTime().Change(1, progress => icon.Position = Vector3.Lerp(startpos, endpos, progress)).Call(() =>
        {
            // Matches the mask raised before the flight. It is lowered before onFinish runs, so a
            // mask that the callback raises stays up.
            WindowUI.ShowMask(false);
            icon.SceneObject.Destroy();
            onFinish?.Invoke();
        });
    }
}
