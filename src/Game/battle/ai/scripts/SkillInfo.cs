namespace Game.Battle;

public abstract partial class AIBase
{
    /// <summary>What a <see cref="SkillInfo"/> does.</summary>
    public enum SkillType
    {
        CreateMonster,
        UseSkill,
    }

    /// <summary>Something that a script does now and then, with its chance and the pause until the next time.</summary>
    public sealed class SkillInfo(int[] idList, SkillType type, int useRatio, float nextUseTime, float minPause = 0, float maxPause = 0)
    {
        public SkillInfo(int id, SkillType type, int useRatio, float nextUseTime)
            : this([id], type, useRatio, nextUseTime)
        {
        }

        public SkillInfo(int id, SkillType type, int useRatio, float nextUseTime, float pause)
            : this([id], type, useRatio, nextUseTime, pause, pause)
        {
        }

        public SkillInfo(int id, SkillType type, int useRatio, float nextUseTime, float minPause, float maxPause)
            : this([id], type, useRatio, nextUseTime, minPause, maxPause)
        {
        }

        public int[] IDList => idList;

        public SkillType Type => type;

        /// <summary>How often it is passed over although it is due, in per cent. From 100 on it is always used.</summary>
        public int UseRatio => useRatio;

        public float NextUseTime { get; private set; } = nextUseTime;

        /// <summary>The pause before the next use, in seconds. It is drawn anew each time.</summary>
        public float CD
        {
            get
            {
                if (minPause == maxPause)
                    return maxPause;
                return maxPause > 0 && maxPause > minPause ? Math.Max(0, GameRandom.Range(minPause, maxPause)) : 0;
            }
        }

        public void UpdateNextUseTime(float time) => NextUseTime = time;

        /// <summary>One of the ids by chance; -1 when there are none.</summary>
        public int GetUseIDByRatio() => idList.Length switch
        {
            0 => -1,
            1 => idList[0],
            // The draw is in hundredths of an id, and the last id gets what is over.
            var count => idList[Math.Min(GameRandom.Range(0, count * 100 + 1) / 100, count - 1)],
        };
    }
}
