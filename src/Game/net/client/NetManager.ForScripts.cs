using Game.Save;
using GameProtocol;
using Qel.Util;

namespace Qel.Net;

public static partial class NetManager
{
    /// <summary>Seconds since the start of the game, at the login.</summary>
    public static float clocktime => (float)Login.ClockTime;

    public static int PingCount => 0;

    public static void StartPing()
    {
    }

    public static void SendInternal<T>(T packet, SendType sendtype, int count,
        float time, Action<NetResponse>? callback) where T : CProtocolBase
    {
    }

    /// <summary>A request for what was drawn. Its kind and source are the caller's to set.</summary>
    /// <param name="addequipmust">The device hears of the equipment at once.</param>
    public static CReqItemPacket GetItemPacket(List<DropData> list, bool addequipmust) => new()
    {
        m_nTransID = LocalSave.Instance.SaveExtra.GetTransID(),
        m_nCoinAmount = (uint)Drop_DropModel.GetDropGold(list),
        m_nDiamondAmount = (uint)Drop_DropModel.GetDropDiamond(list),
        m_nLife = (ushort)Drop_DropModel.GetDropKey(list),
        m_nExperince = (ushort)Drop_DropModel.GetDropExp(list),
        m_nNormalDiamondItem = (ushort)Drop_DropModel.GetDropDiamondBoxNormal(list),
        m_nLargeDiamondItem = (ushort)Drop_DropModel.GetDropDiamondBoxLarge(list),
        arrayEquipItems =
        [
            .. Drop_DropModel.GetDropEquips(list).Select(drop =>
            {
                var item = new CEquipmentItem
                {
                    m_nUniqueID = Utils.GenerateUUID(),
                    m_nEquipID = (uint)drop.id,
                    m_nLevel = 1,
                    m_nFragment = (uint)drop.count,
                };
                if (addequipmust)
                    LocalSave.Instance.AddProp(item);
                return item;
            }),
        ],
    };
}
