/*
 * Turns unmanaged values and texts into byte arrays and back. Values are copied as they lie in
 * memory and read back through BitConverter, so writer and reader must agree on type and byte
 * order. The text methods end in the overloads that take an Encoding, with UTF-8 filled in by the
 * shorter ones, and pass through Check first. BinaryHelper uses the text forms with its own
 * buffer.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Orvane;

public static partial class C
{
    /// Numbers, truth values, letters and texts as bytes, in the byte order of this machine.
    public static class Convert
    {
        public static byte[] GetBytes<T>(T value) where T : unmanaged
        {
            // The size follows from T: one byte for a bool, two for a char, four for an int. The
            // type of the argument therefore decides the format, and a short passed as an int
            // takes twice the room.
            var buffer = new byte[Unsafe.SizeOf<T>()];
            GetBytes(value, buffer);
            return buffer;
        }

        public static void GetBytes<T>(T value, byte[] buffer, int startIndex = 0) where T : unmanaged
        {
            if (buffer == null) throw new Exception("Buffer is invalid.");
            // Also catches a buffer that is too small: an int in 2 bytes makes the limit -2, which
            // even index 0 exceeds. Subtracting avoids the overflow that startIndex plus size
            // could have.
            if (startIndex < 0 || startIndex > buffer.Length - Unsafe.SizeOf<T>())
                throw new Exception("Start index is invalid.");
            MemoryMarshal.Write(buffer.AsSpan(startIndex), value);
        }

        /// <summary>
        /// Any byte other than 0 is true. In this group of getters BitConverter checks the array
        /// and the index itself and throws its own argument exceptions.
        /// </summary>
        public static bool GetBoolean(byte[] value, int startIndex = 0) => BitConverter.ToBoolean(value, startIndex);
        public static char GetChar(byte[] value, int startIndex = 0) => BitConverter.ToChar(value, startIndex);
        public static short GetInt16(byte[] value, int startIndex = 0) => BitConverter.ToInt16(value, startIndex);
        public static ushort GetUInt16(byte[] value, int startIndex = 0) => BitConverter.ToUInt16(value, startIndex);
        public static int GetInt32(byte[] value, int startIndex = 0) => BitConverter.ToInt32(value, startIndex);
        public static uint GetUInt32(byte[] value, int startIndex = 0) => BitConverter.ToUInt32(value, startIndex);
        public static long GetInt64(byte[] value, int startIndex = 0) => BitConverter.ToInt64(value, startIndex);
        public static ulong GetUInt64(byte[] value, int startIndex = 0) => BitConverter.ToUInt64(value, startIndex);
        public static float GetSingle(byte[] value, int startIndex = 0) => BitConverter.ToSingle(value, startIndex);
        public static double GetDouble(byte[] value, int startIndex = 0) => BitConverter.ToDouble(value, startIndex);

        /// <summary>
        /// Strings come here and not to the generic form, since string is not an unmanaged type.
        /// </summary>
        public static byte[] GetBytes(string value) => GetBytes(value, Encoding.UTF8);

        public static byte[] GetBytes(string value, Encoding encoding)
        {
            Check(value, encoding);
            return encoding.GetBytes(value);
        }

        /// The number of bytes written.
        public static int GetBytes(string value, byte[] buffer, int startIndex = 0) =>
            GetBytes(value, Encoding.UTF8, buffer, startIndex);

        /// <summary>
        /// Bytes of the buffer outside the written part keep their old content, so the caller needs
        /// the returned count to know where the text ends. A buffer with too little room makes the
        /// encoding throw.
        /// </summary>
        public static int GetBytes(string value, Encoding encoding, byte[] buffer, int startIndex = 0)
        {
            Check(value, encoding);
            return encoding.GetBytes(value, 0, value.Length, buffer, startIndex);
        }

        public static string GetString(byte[] value) => GetString(value, Encoding.UTF8);

        public static string GetString(byte[] value, Encoding encoding)
        {
            Check(value, encoding);
            return encoding.GetString(value);
        }

        /// <summary>
        /// Start and length count bytes, not letters. A range that cuts through a letter of several
        /// bytes does not throw: UTF-8 decoding puts a replacement character there.
        /// </summary>
        public static string GetString(byte[] value, int startIndex, int length) =>
            GetString(value, startIndex, length, Encoding.UTF8);

        public static string GetString(byte[] value, int startIndex, int length, Encoding encoding)
        {
            Check(value, encoding);
            return encoding.GetString(value, startIndex, length);
        }

        /// <summary>
        /// Takes an object so that it serves both strings and byte arrays. Empty ones pass and give
        /// an empty result.
        /// </summary>
        static void Check(object value, Encoding encoding)
        {
            if (value == null) throw new Exception("Value is invalid.");
            if (encoding == null) throw new Exception("Encoding is invalid.");
        }
    }
}
