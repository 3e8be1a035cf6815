namespace Game.App;

/// <summary>What the current room does to everybody in it: more hit points, harder traps, a standard of defence.</summary>
public sealed class MapGoodData
{
    /// <summary>Attributes count shares in ten-thousandths.</summary>
    private const float SharesPerWhole = 10000;

    private float hpShare;
    private float trapShare;

    /// <summary>The defence that halves a hit in this room.</summary>
    public long GetStandardDefence { get; private set; }

    /// <summary>By how much hit points rise; 0.2 is a fifth.</summary>
    public float GetHPAddPercent => hpShare / SharesPerWhole;

    public long GetTrapHit => (long)(GameConfig.GetTrapHitBase() * (SharesPerWhole + trapShare) / SharesPerWhole);

    /// <summary>Begins a room with its attribute texts, such as "TrapHit% + 20".</summary>
    public void Init(IEnumerable<string> attributes, long standardDefence)
    {
        hpShare = 0;
        trapShare = 0;
        GetStandardDefence = standardDefence;
        foreach (var attributeChange in Goods_goods.GetGoodDatas(attributes))
            switch (attributeChange.goodType)
            {
                case "HPAdd%":
                    hpShare += attributeChange.value;
                    break;
                case "TrapHit%":
                    trapShare += attributeChange.value;
                    break;
            }
    }
}
