/*
 * Moves through the linked rows of Drop_FakeDrop for card draws. InitCount finds the place from a
 * total, GetRandom draws there without moving, and GetSucceed then counts the draw.
 */
using Game.Services;

namespace Game.Save;

public sealed partial class LocalSave
{
    public sealed partial class DropCard
    {
        /// <summary>Goes to where so many draws lead.</summary>
        public void InitCount(int allcount)
        {
            count = 0;
            dropid = FirstCardRow;
            // With rows of 10 and 5, 12 draws leave 2 in the second row. A row with RandNum 0 ends
            // the walk, which could otherwise circle forever.
            for (; allcount > 0 && FindRow(dropid) is { RandNum: > 0 } row; allcount -= row.RandNum)
            {
                if (allcount < row.RandNum)
                {
                    count = allcount;
                    return;
                }

                dropid = row.JumpDrop;
            }
        }

        public DropData? GetRandom()
        {
            if (FindRow(dropid) is not { } row)
                return null;
            for (var draw = 0; draw < MaxDraws; draw++)
            {
                if (Roll(row) is not [var drop, ..])
                {
                    SdkManager.CrashReport("LocalSave_BoxDrop", $"Drop_Drop[{row.DropID}] get null.");
                    return null;
                }

                // A talent the player lacks gives null here and is accepted.
                if (Instance.Talents.Find(drop.id)?.IsMaxLevel != true)
                    return drop;
            }

            return null;
        }

        public void GetSucceed() => dropid = Step(dropid);
    }
}
