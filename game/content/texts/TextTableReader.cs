using System.Text;

namespace Moonforge.Content;

/// <summary>
/// Reads the records of a comma-separated text table. Fields are never trimmed; a quoted field may hold commas, doubled
/// quotes and line breaks; the two characters \n stand for a line break anywhere.
/// </summary>
public sealed class TextTableReader(byte[] bytes)
{
    private int m_position;

    /// <summary>The fields of the next record, or null at the end.</summary>
    public List<string>? ReadRecord()
    {
        while (m_position < bytes.Length && bytes[m_position] < 32)
            m_position++;
        if (ReadLine() is not { } line)
            return null;

        var record = new List<string>();
        var field = new StringBuilder();
        var quoted = false;
        while (true)
        {
            for (var i = 0; i < line.Length; i++)
            {
                var character = line[i];
                var next = i + 1 < line.Length ? line[i + 1] : '\0';
                if (!quoted && character == ',')
                {
                    record.Add(Take(field));
                }
                else if (!quoted && character == '"')
                {
                    field.Clear();
                    quoted = true;
                }
                else if (!quoted || character != '"')
                {
                    field.Append(character);
                }
                else if (next == '"')
                {
                    field.Append('"');
                    i++;
                }
                else
                {
                    record.Add(Take(field));
                    quoted = false;
                    if (i + 1 == line.Length)
                        return record;
                    if (next == ',')
                        i++;
                }
            }
            if (!quoted || ReadLine() is not { } continuation)
                break;
            field.Append('\n');
            line = continuation;
        }
        if (field.Length > 0)
            record.Add(field.ToString());
        return record;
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

    private static string Take(StringBuilder field)
    {
        var text = field.ToString();
        field.Clear();
        return text;
    }
}
