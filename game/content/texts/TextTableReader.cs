using System.Text;

namespace Moonforge.Content;

/// <summary>
/// Reads the records of a comma-separated text table. Fields are never trimmed; a quoted field may hold commas, doubled
/// quotes and line breaks; the two characters \n stand for a line break anywhere.
/// </summary>
public sealed class TextTableReader(byte[] bytes)
{
    private readonly StringBuilder m_field = new();
    private List<string> m_record = [];
    private bool m_isQuoted;
    private int m_position;

    /// <summary>The fields of the next record, or null at the end.</summary>
    public List<string>? ReadRecord()
    {
        while (m_position < bytes.Length && bytes[m_position] < 32)
            m_position++;
        if (ReadLine() is not { } line)
            return null;

        m_record = [];
        m_isQuoted = false;
        ReadFields(line);
        while (m_isQuoted && ReadLine() is { } continuation)
        {
            m_field.Append('\n');
            ReadFields(continuation);
        }
        if (m_field.Length > 0)
            EndField();
        return m_record;
    }

    private void ReadFields(string line)
    {
        for (var i = 0; i < line.Length; i++)
        {
            var next = i + 1 < line.Length ? line[i + 1] : '\0';
            if (!m_isQuoted && line[i] == ',')
            {
                EndField();
            }
            else if (!m_isQuoted && line[i] == '"')
            {
                m_field.Clear();
                m_isQuoted = true;
            }
            else if (line[i] != '"')
            {
                m_field.Append(line[i]);
            }
            else if (next == '"')
            {
                m_field.Append('"');
                i++;
            }
            else
            {
                // The comma behind a quoted field belongs to it.
                EndField();
                m_isQuoted = false;
                if (next == ',')
                    i++;
            }
        }
    }

    private void EndField()
    {
        m_record.Add(m_field.ToString());
        m_field.Clear();
    }

    /// <summary>Both a carriage return and a line feed end a line, so a pair of them leaves an empty line behind.</summary>
    private string? ReadLine()
    {
        if (m_position >= bytes.Length)
            return null;
        var start = m_position;
        while (m_position < bytes.Length && bytes[m_position] is not ((byte)'\n' or (byte)'\r'))
            m_position++;
        var line = Encoding.UTF8.GetString(bytes, start, m_position - start);
        m_position++;
        return line.Replace("\\n", "\n");
    }
}
