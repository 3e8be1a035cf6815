/*
 * Turns a count of rooms passed over all chapters into a chapter and a room within it, from the
 * running totals of the chapter table. Split does the work; the public methods differ only at a
 * chapter's end.
 */
namespace Game.Save;

public sealed partial class LocalSave
{
    public sealed partial class Stage
    {
        /// <summary>Which room of which chapter a number of rooms is.</summary>
        public void GetStageLayer(int currentlayer, out int stage, out int layer) => Split(currentlayer, out stage, out layer);

        /// <summary>Like <see cref="GetStageLayer"/>, but a chapter's last room still belongs to it.</summary>
        public void GetLayerBoxStageLayer(int currentlayer, out int stage, out int layer)
        {
            // With a running total of 20 for chapter 1, 20 rooms are split as 19 and raised to
            // room 20 of chapter 1, where GetStageLayer gives room 0 of chapter 2. Past the last
            // total, Split has already given the last room, so nothing is added.
            Split(currentlayer - 1, out stage, out layer);
            if (currentlayer <= Chapters.GetAllMaxLevel(Chapters.GetMaxChapter(Station.Story)))
                layer++;
        }

        public int GetCurrentMaxLevel()
        {
            GetStageLayer(MaxLevel, out _, out var layer);
            return layer;
        }

        private static Stage_Level_stagechapterModel Chapters => LocalModelManager.Instance.Stage_Level_stagechapter;

        /// <summary>
        /// Totals must rise from chapter to chapter, for the first one above the count wins. A
        /// count that reaches the last total is held at the last chapter's final room.
        /// </summary>
        private static void Split(int rooms, out int stage, out int layer)
        {
            var last = Chapters.GetMaxChapter(Station.Story);
            for (stage = 1; stage <= last; stage++)
                if (rooms < Chapters.GetAllMaxLevel(stage))
                {
                    layer = rooms - (stage > 1 ? Chapters.GetAllMaxLevel(stage - 1) : 0);
                    return;
                }

            stage = last;
            layer = Chapters.GetCurrentMaxLevel(last);
        }
    }
}
