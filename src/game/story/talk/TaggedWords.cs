using System.Text;

namespace Tessin;

public abstract partial class BasicTalkPlayerController
{
    /// <summary>What appears at once when a line is written letter by letter.</summary>
    public sealed record TaggedCharacter(string Character);

    /// <summary>
    /// A line in such units. Letters of a coloured span bring their own tags, so that a half-written line never shows a broken
    /// one. Only tags with eight-digit colours are known; they don't nest.
    /// </summary>
    public sealed class TaggedWords
    {
        const int openingLength = 17, closingLength = 8;
        const string closing = "</color>";

        readonly string org;
        readonly List<TaggedCharacter> words = [];

        public TaggedWords(string line)
        {
            org = line;
            var tag = "";
            for (var j = 0; j < org.Length; j++)
            {
                if (IsOpening(j))
                {
                    tag = GetString(j, j + openingLength - 1);
                    j += openingLength - 1;
                }
                else if (IsClosing(j))
                {
                    tag = "";
                    j += closingLength - 1;
                }
                else words.Add(new(tag == "" ? org[j].ToString() : tag + org[j] + closing));
            }
        }

        public int Length => words.Count;

        /// <summary>So many units from the beginning.</summary>
        public string Get(int end)
        {
            var text = new StringBuilder();
            for (var i = 0; i < end; i++) text.Append(words[i].Character);
            return text.ToString();
        }

        public string GetAll() => Get(Length);

        /// <summary>A piece of the line as it was given, the last letter included.</summary>
        public string GetString(int start, int end) => org[start..(end + 1)];

        bool IsOpening(int j) => org[j] == '<' && j + openingLength - 1 < org.Length && org[j + 6] == '=' && org[j + openingLength - 1] == '>';
        bool IsClosing(int j) => org[j] == '<' && j + closingLength - 1 < org.Length && org[j + 1] == '/' && org[j + closingLength - 1] == '>';
    }
}
