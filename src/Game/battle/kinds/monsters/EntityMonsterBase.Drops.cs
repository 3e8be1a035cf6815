// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Com.Manager;
using Game.Save;

namespace Game.Battle;
/// <summary>
/// A monster's share of what the server has granted for the stage. It is the larger the fewer are left, so the last one hands out
/// all the rest.
/// </summary>
public partial class EntityMonsterBase
{
    public void CreateGoods() => throw new System.NotImplementedException();
    public virtual void OnCreateDeadGoods() => throw new System.NotImplementedException();
    public void CreateDeadGoods(List<BattleDropData>? list) => throw new System.NotImplementedException();
    public override List<BattleDropData> OnGetGoodList() => throw new System.NotImplementedException();
    /// <summary>The fewer monsters are left for the rewards, the surer one of them falls.</summary>
    public bool isGetReward() => throw new System.NotImplementedException();
    public LocalSave.RewardData? RandomReward() => throw new System.NotImplementedException();
    public Dictionary<int, int> MonsterDropGold() => throw new System.NotImplementedException();
    public static List<BattleDropData> AddDropGrod(List<BattleDropData> list, int type, int goldNum) => throw new System.NotImplementedException();
    public int MonsterDropExp() => throw new System.NotImplementedException();
    public static List<BattleDropData> AddDropExp(List<BattleDropData> list, int ExpNum) => throw new System.NotImplementedException();
    public bool CanDropSkill() => throw new System.NotImplementedException();
}
