using Qel.Util;

namespace Game.Battle;

/// <summary>Electric explosions that jump from one enemy to the next.</summary>
public sealed partial class EntityData
{
    private const string MoreStringsSkill = "SkillAlone9000521";
    private const string FirecrackerStringSkill = "SkillAlone9000520";

    private readonly List<ElectriExpoder> electricExploders = [];
    private float lastExplodeTime = float.NegativeInfinity;

    public bool IsExplode { get; set; }

    public bool IsInExplodeWaring { get; set; }

    /// <summary>Whether one more fighter may explode: not too many at a time, and not too soon after the last one.</summary>
    public bool CanElectirExplode()
    {
        const int Unlimited = -1;
        var maxCount = HeroArgs<int>(MoreStringsSkill, "maxnum");
        if (maxCount == 0)
            maxCount = HeroArgs<int>(FirecrackerStringSkill, "maxnum");
        return (maxCount == Unlimited || GameLogic.Release.Entity.GetElectricExploderCount() < maxCount)
            && Updater.AliveTime > lastExplodeTime + HeroArgs<float>(FirecrackerStringSkill, "explodercdtime");
    }

    public void UpdateElectirExplodeCD() => lastExplodeTime = Updater.AliveTime;

    public List<ElectriExpoder> GetElectriExpoder() => electricExploders;

    public void AddNewElectriExpoder(ElectriExpoder chain)
    {
        if (!electricExploders.Contains(chain))
            electricExploders.Add(chain);
    }

    public void RemoveElectriExpoder(ElectriExpoder chain) => electricExploders.Remove(chain);

    /// <summary>A chain of explosions. Each fighter that joins the chain adds one more explosion to it.</summary>
    public sealed class ElectriExpoder
    {
        public EntityBase? source { get; set; }

        public int ExplodeTimes { get; private set; }

        public float LastExplodeTime { get; private set; }

        public List<EntityBase> ExploderList { get; } = [];

        public void ExplodeOnce()
        {
            ExplodeTimes = Math.Max(0, ExplodeTimes - 1);
            LastExplodeTime = Updater.AliveTime;
        }

        public void AddExploder(EntityBase? entity)
        {
            if (entity is null || ExploderList.Contains(entity))
                return;
            ExploderList.Add(entity);
            ExplodeTimes++;
        }

        public void AddExtraExplodeTimes(int times) => ExplodeTimes += times;
    }
}
