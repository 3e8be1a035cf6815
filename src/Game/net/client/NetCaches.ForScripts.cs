using Game.Battle;
using Game.Save;

namespace Qel.Net;

public sealed partial class NetCaches
{
    private const int MostTries = 20;
    private const float Turn = 0.2f, Delay = 0.1f;

    private double loginDue = double.PositiveInfinity, lastTurn = double.NegativeInfinity;
    private bool bCurrentSendOver = true;

    /// <summary>Begins to send.</summary>
    public void Init() => Tweens.Every(Turn, Step);

    /// <param name="reduce_count">It comes back after a try.</param>
    public void Add(NetCacheOne data, bool reduce_count)
    {
        if (data.trycount > MostTries)
            return;
        if (reduce_count)
            data.trycount++;
        if (CurrentUserID != serveruserid)
        {
            Reload();
            return;
        }

        mList.Add(data);
        Refresh();
    }

    public void Copy(NetCaches data) => data.mList = mList;

    private void Reload()
    {
        serveruserid = CurrentUserID;
        mList = [.. ReadFile(CurrentUserID)];
        Refresh();
    }

    private void Step()
    {
        if (serveruserid == 0)
        {
            serveruserid = CurrentUserID;
            NetManager.UpdateNetConnect();
            return;
        }

        if (serveruserid != CurrentUserID)
        {
            Reload();
            return;
        }

        if (GameTime.RealNow > loginDue)
        {
            if (IsEmpty)
                LocalSave.Instance.DoLogin(SendType.eUDP, callback: null);
            loginDue = double.PositiveInfinity;
        }

        if (GameLogic.InGame || GameTime.RealNow - lastTurn <= Delay)
            return;
        lastTurn = GameTime.RealNow;
        NetManager.UpdateNetConnect();
        if (!NetManager.IsNetConnect || !bCurrentSendOver || IsEmpty)
            return;
        bCurrentSendOver = false;
        var next = mList[0];
        Remove(next);
        NetManager.SendInternal(next, _ =>
        {
            bCurrentSendOver = true;
            if (IsEmpty)
                loginDue = GameTime.RealNow + Delay;
        });
    }
}
